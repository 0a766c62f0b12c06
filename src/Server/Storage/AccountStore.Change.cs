using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Longball.Server;

internal sealed partial class AccountStore
{
    /// <summary>
    /// One transaction. It hands out fresh copies of the accounts, so one that is not committed leaves no trace.
    /// </summary>
    public sealed class Change(AccountStore store) : IDisposable
    {
        private readonly SqliteTransaction _transaction = store._database.BeginTransaction();
        private readonly Dictionary<int, (Account Account, string Stored)> _loaded = [];

        public Account? Find(int userIndex)
        {
            if (_loaded.TryGetValue(userIndex, out var loaded))
            {
                return loaded.Account;
            }

            object? state = Execute(store._database, "SELECT state FROM accounts WHERE id = $1", userIndex);
            return state is string json ? Load(userIndex, json) : null;
        }

        public List<Account> All() =>
            [.. Rows(store._database).Select(row => _loaded.GetValueOrDefault(row.Id).Account ?? Load(row.Id, row.State))];

        public Account Create()
        {
            object id = Execute(store._database, "INSERT INTO accounts (state) VALUES ('{}'); SELECT last_insert_rowid()")!;
            return Find((int)(long)id)!;
        }

        public void Delete(Account account)
        {
            Execute(store._database, "DELETE FROM accounts WHERE id = $1", account.UserIndex);
            _loaded.Remove(account.UserIndex);
        }

        public void Commit()
        {
            foreach ((Account account, string stored) in _loaded.Values)
            {
                string state = JsonSerializer.Serialize(account);
                if (state != stored)
                {
                    Execute(store._database, "UPDATE accounts SET state = $2 WHERE id = $1", account.UserIndex, state);
                }
            }

            _transaction.Commit();
            if (store._time.GetElapsedTime(store._backedUpAt) > s_backupInterval)
            {
                store.BackUp();
            }
        }

        public void Dispose() => _transaction.Dispose();

        private Account Load(int userIndex, string state)
        {
            Account account = JsonSerializer.Deserialize<Account>(state)!;
            account.UserIndex = userIndex;
            _loaded[userIndex] = (account, state);
            return account;
        }
    }
}
