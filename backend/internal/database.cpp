#include "backend/internal/database.h"
#include <sqlite3.h>
#include <QDir>
#include <QScopeGuard>
#include "backend/internal/schema.h"

namespace backend {
namespace {

int BindParameter(sqlite3_stmt* statement, int place, const QVariant& value) {
    switch (value.typeId()) {
        case QMetaType::QString:
        case QMetaType::QByteArray: {
            const QByteArray text = value.toByteArray();
            return sqlite3_bind_text(statement, place, text.constData(), int(text.size()), SQLITE_TRANSIENT);
        }
        case QMetaType::Double:
            return sqlite3_bind_double(statement, place, value.toDouble());
        default:
            return sqlite3_bind_int64(statement, place, value.toLongLong());
    }
}

QVariant ColumnValue(sqlite3_stmt* statement, int column) {
    switch (sqlite3_column_type(statement, column)) {
        case SQLITE_NULL:
            return {};
        case SQLITE_INTEGER:
            return sqlite3_column_int64(statement, column);
        case SQLITE_FLOAT:
            return sqlite3_column_double(statement, column);
        default:
            const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
            return QString::fromUtf8(text, sqlite3_column_bytes(statement, column));
    }
}

}

Database::Database(const QString& folder) {
    if (folder.isEmpty() || !QDir().mkpath(folder)) throw DatabaseException("it cannot be made");
    QFile file(QDir(folder).absoluteFilePath("server.sqlite"));
    if (!file.exists()) file.open(QFile::WriteOnly | QFile::NewOnly, QFile::ReadOwner | QFile::WriteOwner); // it holds the keys
    file.close();

    sqlite3* opened = nullptr;
    const int status = sqlite3_open_v2(qUtf8Printable(file.fileName()), &opened, SQLITE_OPEN_READWRITE | SQLITE_OPEN_NOMUTEX, nullptr);
    connection.reset(opened, sqlite3_close);
    Check(status);
    sqlite3_busy_timeout(opened, 10'000);
    Run("PRAGMA journal_mode = WAL");
    Run("PRAGMA synchronous = FULL");
    Run("PRAGMA foreign_keys = ON");

    Transact([&] {
        const std::size_t taken = Value("PRAGMA user_version").toUInt();
        if (taken > std::size(SchemaSteps)) throw DatabaseException("a newer server has written it");
        for (std::size_t step = taken; step < std::size(SchemaSteps); ++step) {
            const std::string script = SchemaSteps[step] + ("PRAGMA user_version = " + std::to_string(step + 1));
            Check(sqlite3_exec(opened, script.c_str(), nullptr, nullptr, nullptr));
        }
    });
}

QList<Database::Row> Database::Run(Sql sql, const QVariantList& parameters) {
    const std::lock_guard lock(mutex);
    sqlite3_stmt* statement = Prepared(sql);
    const auto reset = qScopeGuard([&] { sqlite3_reset(statement); });
    for (int i = 0; i < parameters.size(); ++i) Check(BindParameter(statement, i + 1, parameters[i]));
    QList<Row> rows;
    int status = SQLITE_OK;
    while ((status = sqlite3_step(statement)) == SQLITE_ROW) {
        Row& row = rows.emplace_back();
        for (int column = 0; column < sqlite3_column_count(statement); ++column) row.append(ColumnValue(statement, column));
    }
    Check(status);
    return rows;
}

QVariant Database::Value(Sql sql, const QVariantList& parameters) { return Run(sql, parameters).value(0).value(0); }

void Database::InTransaction(const std::function<void()>& work) {
    const std::lock_guard lock(mutex);
    if (!sqlite3_get_autocommit(connection.get())) return work();
    Run("BEGIN IMMEDIATE");
    auto rollBack = qScopeGuard([&] { sqlite3_exec(connection.get(), "ROLLBACK", nullptr, nullptr, nullptr); });
    work();
    Run("COMMIT");
    rollBack.dismiss();
}

sqlite3_stmt* Database::Prepared(Sql sql) {
    std::shared_ptr<sqlite3_stmt>& statement = statements[sql.text];
    if (!statement) {
        sqlite3_stmt* prepared = nullptr;
        Check(sqlite3_prepare_v3(connection.get(), sql.text, -1, SQLITE_PREPARE_PERSISTENT, &prepared, nullptr));
        statement.reset(prepared, sqlite3_finalize);
    }
    return statement.get();
}

void Database::Check(int status) {
    if (status != SQLITE_OK && status != SQLITE_DONE) throw DatabaseException(sqlite3_errmsg(connection.get()));
}

}
