#pragma once
#include <QVariant>
#include <functional>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <unordered_map>

struct sqlite3;
struct sqlite3_stmt;

namespace backend {

class DatabaseException final : public std::runtime_error {
    using runtime_error::runtime_error;
};

// The one file that holds all the server's state. What a statement or a transaction wrote is on the disk when it returns.
class Database {
public:
    using Row = QVariantList;

    // The text of a statement. Only a literal makes one, so that values can travel as parameters alone.
    struct Sql {
        consteval Sql(const char* text) : text(text) {}
        const char* text;
    };

    explicit Database(const QString& folder);

    QList<Row> Run(Sql sql, const QVariantList& parameters = {});
    QVariant Value(Sql sql, const QVariantList& parameters = {}); // the first of the first row; invalid without one

    // Does all of the work's writes or, when it throws, none; no other thread gets in between. One inside another joins it.
    template <class Work> auto Transact(Work work) {
        if constexpr (std::is_void_v<decltype(work())>) {
            InTransaction(work);
        } else {
            std::optional<decltype(work())> result;
            InTransaction([&] { result.emplace(work()); });
            return *std::move(result);
        }
    }

private:
    void InTransaction(const std::function<void()>& work);
    sqlite3_stmt* Prepared(Sql sql);
    void Check(int status);

    std::recursive_mutex mutex;
    std::shared_ptr<sqlite3> connection;
    std::unordered_map<const char*, std::shared_ptr<sqlite3_stmt>> statements;
};

}
