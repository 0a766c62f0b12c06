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
        private readonly SqliteTransaction m_Transaction = store.m_Database.BeginTransaction();
        private readonly Dictionary<int, (Account Account, string Stored)> m_Loaded = [];

        public Account? Find(int userIndex)
        {
            if (m_Loaded.TryGetValue(userIndex, out var loaded))
            {
                return loaded.Account;
            }

            object? state = Execute(store.m_Database, "SELECT state FROM accounts WHERE id = $1", userIndex);
            return state is string json ? Load(userIndex, json) : null;
        }

        public List<Account> All() =>
            [.. Rows(store.m_Database).Select(row => m_Loaded.GetValueOrDefault(row.Id).Account ?? Load(row.Id, row.State))];

        public Account Create()
        {
            object id = Execute(store.m_Database, "INSERT INTO accounts (state) VALUES ('{}'); SELECT last_insert_rowid()")!;
            return Find((int)(long)id)!;
        }

        public void Delete(Account account)
        {
            Execute(store.m_Database, "DELETE FROM accounts WHERE id = $1", account.UserIndex);
            m_Loaded.Remove(account.UserIndex);
        }

        public void Commit()
        {
            foreach ((Account account, string stored) in m_Loaded.Values)
            {
                string state = JsonSerializer.Serialize(account);
                if (state != stored)
                {
                    Execute(store.m_Database, "UPDATE accounts SET state = $2 WHERE id = $1", account.UserIndex, state);
                }
            }

            m_Transaction.Commit();
            if (store.m_Time.GetElapsedTime(store.m_BackedUpAt) > BackupInterval)
            {
                store.BackUp();
            }
        }

        public void Dispose() => m_Transaction.Dispose();

        private Account Load(int userIndex, string state)
        {
            Account account = JsonSerializer.Deserialize<Account>(state)!;
            account.UserIndex = userIndex;
            m_Loaded[userIndex] = (account, state);
            return account;
        }
    }
}
