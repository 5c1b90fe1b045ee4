#include "backend/internal/page.h"
#include <QDateTime>
#include <QJsonDocument>
#include "backend/internal/identity.h"
#include "backend/internal/switchboard.h"

namespace backend {
namespace {

constexpr const char* PageFrame = R"(<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>Quorvia's local server</title>
<style>
  :root { color-scheme: light dark; --ground: #F6F3EE; --card: #FFF; --line: #E9E3DA; --ink: #1E1A3C; --quiet: #6F6A8A; --link: #5B3DE6 }
  @media (prefers-color-scheme: dark) {
    :root { --ground: #15132B; --card: #221F41; --line: #35315C; --ink: #F4F1FF; --quiet: #A7A1CC; --link: #B3A2FF }
  }
  body { margin: 2rem auto; padding: 0 1rem; max-width: 46rem; background: var(--ground); color: var(--ink); font: 1rem/1.4 Nunito, sans-serif }
  section { margin: 1rem 0; padding: .2rem 1.2rem 1.2rem; border: 1px solid var(--line); border-radius: 1.2rem; background: var(--card) }
  table { width: 100%; border-collapse: collapse }
  td { padding: .4rem .6rem .4rem 0; border-top: 1px solid var(--line); overflow-wrap: anywhere }
  input:not([type=checkbox]), select { box-sizing: border-box; width: 100%; padding: .3rem; font: inherit }
  button { margin-top: .8rem; padding: .6rem 1.4rem; border: 0; border-radius: .8rem; background: #6C4DF6; color: #FFF; font: inherit }
  a { color: var(--link) }
  small { color: var(--quiet) }
</style>
<h1>Quorvia's local server</h1>
)";

struct PathSwitch {
    const char* name;
    const char* label;
    QStringList Switches::*paths;
};

constexpr PathSwitch PathSwitches[] = {
    {"offline", "Offline", &Switches::offline},       {"slow", "Slow", &Switches::slow},
    {"failing", "Failing", &Switches::failing},       {"lostReplies", "Replies get lost", &Switches::lostReplies},
    {"held", "Films stop half-way", &Switches::held},
};

const QStringList& ConfigurationFormNames() {
    static const QStringList Names{"plain", "packed", "broken", "missing"};
    return Names;
}

Reply HtmlPage(const QString& sections, int status = 200) {
    Reply reply("text/html; charset=utf-8", PageFrame + sections.toUtf8(), status);
    reply.headers = {
        {"Content-Security-Policy", "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'; frame-ancestors 'none'"},
        {"Referrer-Policy", "same-origin"},
        {"Cache-Control", "no-store"},
    };
    return reply;
}

QString HtmlSection(const QString& title, const QString& html) { return "<section><h2>" + title + "</h2>" + html + "</section>\n"; }

QString HtmlRow(const QStringList& cells) { return "<tr><td>" + cells.join("<td>") + '\n'; }

QString HtmlTable(const QStringList& rows) { return rows.isEmpty() ? "<small>None yet.</small>" : "<table>" + rows.join("") + "</table>"; }

QString HtmlTime(qint64 time) { return "<small>" + QDateTime::fromMSecsSinceEpoch(time).toString("yyyy-MM-dd hh:mm:ss") + "</small>"; }

QString HtmlCheckbox(const QString& name, const QString& label, bool on) {
    return QString("<label><input type=checkbox name=%1%2> %3</label>").arg(name, on ? " checked" : "", label);
}

QString HtmlField(const QString& name, const QString& value, const QString& hint = {}) {
    return QString(R"(<input name=%1 value="%2" placeholder="%3">)").arg(name, value.toHtmlEscaped(), hint.toHtmlEscaped());
}

QString HtmlChoice(const QString& name, const QStringList& options, int chosen) {
    QString html = "<select name=" + name + '>';
    for (int i = 0; i < options.size(); ++i) html += (i == chosen ? "<option selected>" : "<option>") + options[i] + "</option>";
    return html + "</select>";
}

QString MailsSection(const QList<Mail>& mails) {
    QStringList rows;
    for (const Mail& mail : mails) {
        const QString subject = mail.kind == Mail::Kind::Verification ? "Verify your address" : "Choose a new password";
        const QString link = mail.open ? "<a href=\"" + mail.link.toHtmlEscaped() + "\">" + subject + "</a>" : "<s>" + subject + "</s>";
        rows.prepend(HtmlRow({HtmlTime(mail.sentAt), mail.address.toHtmlEscaped(), link}));
    }
    return HtmlSection("Mails", HtmlTable(rows));
}

QString SupportSection(const QList<SupportRequest>& requests) {
    QStringList rows;
    for (const SupportRequest& request : requests) {
        const QString kind = request.type == 1 ? "Feedback" : "Request";
        rows.prepend(HtmlRow({kind + "<br>" + HtmlTime(request.sentAt), request.text.toHtmlEscaped()}));
    }
    return HtmlSection("Support", HtmlTable(rows));
}

QString SwitchesSection(const Switches& switches) {
    QStringList rows;
    for (const auto& [name, label, member] : PathSwitches) {
        const QStringList& paths = switches.*member;
        const QString field = HtmlField(QString(name) + "Paths", paths.join(' '), "everything, or paths such as /documents /user/login");
        rows.append(HtmlRow({HtmlCheckbox(name, label, !paths.isEmpty()), field}));
    }
    const QByteArray patch = switches.configurationPatch.isEmpty() ? QByteArray() : CompactJson(switches.configurationPatch);
    rows += {
        HtmlRow({"Slow by (milliseconds)", HtmlField("delay", QString::number(switches.delay.count()))}),
        HtmlRow({"The configuration is", HtmlChoice("configurationForm", ConfigurationFormNames(), int(switches.configurationForm))}),
        HtmlRow({HtmlCheckbox("maintenance", "Maintenance", switches.maintenance), ""}),
        HtmlRow({"Lowest version of the app", HtmlField("minimumVersion", switches.minimumVersion, "99.0.0")}),
        HtmlRow({"Patch over the configuration", HtmlField("configurationPatch", patch, R"({"q": {"m": 3}})")}),
        HtmlRow({"Identity answers the error", HtmlField("identityError", switches.identityError, "USER_DISABLED")}),
        HtmlRow({"…to the operation", HtmlField("identityErrorOperation", switches.identityErrorOperation, "all, or one such as signUp")}),
        HtmlRow({HtmlCheckbox("protectAddresses", "Identity hides who has an account", switches.protectAddresses), ""}),
        HtmlRow({"Clock ahead by (seconds)", HtmlField("clockShift", QString::number(switches.clockShift.count()))}),
    };
    return HtmlSection("Switches", "<form method=post action=/page/switches>" + HtmlTable(rows) + "<button>Set</button></form>");
}

Switches SwitchesFromForm(const Form& form) {
    const QString patchText = form["configurationPatch"].trimmed();
    const QJsonDocument patch = QJsonDocument::fromJson(patchText.toUtf8());
    if (!patchText.isEmpty() && !patch.isObject()) throw Refusal{400, "The patch is not a JSON object."};
    Switches switches{
        .configurationForm = Switches::ConfigurationForm(std::max<int>(0, ConfigurationFormNames().indexOf(form["configurationForm"]))),
        .maintenance = form.Has("maintenance"),
        .minimumVersion = form["minimumVersion"].trimmed(),
        .configurationPatch = patch.object(),
        .identityError = form["identityError"].trimmed(),
        .identityErrorOperation = form["identityErrorOperation"].trimmed(),
        .protectAddresses = form.Has("protectAddresses"),
        .clockShift = std::chrono::seconds(form["clockShift"].toInt()),
    };
    if (form.Has("delay")) switches.delay = std::chrono::milliseconds(form["delay"].toInt());
    for (const auto& [name, label, member] : PathSwitches) {
        const QStringList paths = form[QString(name) + "Paths"].split(' ', Qt::SkipEmptyParts);
        if (form.Has(name)) switches.*member = paths.isEmpty() ? QStringList{"/"} : paths;
    }
    return switches;
}

}

Reply Page::Notice(const QString& text, int status) {
    return HtmlPage(HtmlSection(text.toHtmlEscaped(), "<a href=/>Back to the outbox</a>"), status);
}

Reply Page::Show(const Request& request) const {
    return HtmlPage(MailsSection(outbox.Mails(request.BaseUrl())) + SupportSection(outbox.SupportRequests()) +
                    SwitchesSection(switchboard.Current()));
}

Reply Page::SetSwitches(const Request& request) {
    switchboard.Set(SwitchesFromForm(Form(request.body)));
    Reply reply = Notice("The switches are set.", 303);
    reply.headers["Location"] = "/";
    return reply;
}

// Opening a verification link is all it takes, as in any mail: its code is what no other site can know.
Reply Page::FollowLink(const Request& request) {
    const QString code = request.path.section('/', -1);
    const bool reset = outbox.Find(code).kind == Mail::Kind::PasswordReset;
    if (reset && request.method != "POST") {
        return HtmlPage(HtmlSection("Choose a new password", R"(<form method=post>
            <input type=password name=password minlength=6 required autofocus autocomplete=new-password><button>Save</button></form>)"));
    }
    identity.Redeem(code, Form(request.body)["password"]);
    return Notice(reset ? "Your password is changed. You can sign in with it now."
                        : "Your address is verified. You can go back to the app.");
}

}
