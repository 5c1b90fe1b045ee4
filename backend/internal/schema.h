#pragma once

namespace backend {

// The steps that lead from an empty file to today's tables; a file remembers how many it has taken. Add steps, never change one.
// Times are milliseconds since 1970. Deleting an account deletes all that hangs on it.
inline constexpr const char* SchemaSteps[] = {R"(
    CREATE TABLE settings (name TEXT PRIMARY KEY, value) WITHOUT ROWID;

    CREATE TABLE accounts (
        id TEXT PRIMARY KEY, email TEXT UNIQUE, email_verified INTEGER, password_hash TEXT, display_name TEXT, photo_url TEXT,
        created_at INTEGER, last_login_at INTEGER, generation INTEGER, wrong_passwords INTEGER, last_wrong_at INTEGER);
    CREATE TABLE provider_links (
        account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, provider TEXT, subject TEXT,
        PRIMARY KEY (account, provider), UNIQUE (provider, subject));
    -- A session outlives its account, so that its holder learns that the account is gone.
    CREATE TABLE sessions (token_hash TEXT PRIMARY KEY, account TEXT, generation INTEGER, signed_in_at INTEGER) WITHOUT ROWID;
    CREATE TABLE mails (
        code TEXT PRIMARY KEY, account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, kind INTEGER, address TEXT,
        sent_at INTEGER, open_until INTEGER);
    CREATE TABLE support_requests (account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, type INTEGER, text TEXT, sent_at INTEGER);
    CREATE TABLE documents (
        account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, fields TEXT, created_at INTEGER, updated_at INTEGER);

    CREATE TABLE customer_ids (id TEXT PRIMARY KEY) WITHOUT ROWID;
    CREATE TABLE users (
        id INTEGER PRIMARY KEY AUTOINCREMENT, account TEXT NOT NULL UNIQUE REFERENCES accounts ON DELETE CASCADE,
        customer_id TEXT UNIQUE REFERENCES customer_ids, attribution_id TEXT, facebook_id TEXT);
    CREATE TABLE attempts (
        id INTEGER PRIMARY KEY AUTOINCREMENT, user INTEGER NOT NULL REFERENCES users ON DELETE CASCADE, lesson INTEGER,
        started_times INTEGER DEFAULT 0, completed_times INTEGER DEFAULT 0, step_index INTEGER DEFAULT 0, score REAL DEFAULT 0,
        time_active INTEGER DEFAULT 0, time_total INTEGER DEFAULT 0, handed_out_at INTEGER, created_at INTEGER, updated_at INTEGER,
        UNIQUE (user, lesson));
    CREATE TABLE answers (
        attempt INTEGER REFERENCES attempts ON DELETE CASCADE, step INTEGER, answer TEXT, points REAL,
        PRIMARY KEY (attempt, step)) WITHOUT ROWID;
)",
                                              R"(
    ALTER TABLE attempts ADD COLUMN max_score REAL; -- null for what was played before there was this column
)",
                                              R"(
    ALTER TABLE attempts ADD COLUMN step INTEGER; -- the id of the one at step_index, which an edited lesson may have elsewhere
)"};

}
