using Microsoft.Data.Sqlite;

namespace Longball.Server;

internal sealed partial class AccountStore
{
    /// <summary>
    /// A transaction. It works on its own copies of the accounts, so nothing remains of it unless it is committed.
    /// </summary>
    public sealed partial class Change(AccountStore store) : IDisposable
    {
        private readonly SqliteTransaction _transaction = store._database.BeginTransaction();
        private readonly Dictionary<int, (Account Account, string Stored)> _loaded = [];
        private readonly List<int> _deleted = [];

        /// <summary>The store's lists. This transaction changes them only when it is committed.</summary>
        public AccountLists Lists => store._lists;

        /// <summary>Called with each account when it is first read, and may change it.</summary>
        public Action<Account>? Reading { get; set; }

        public IEnumerable<Account> Loaded => _loaded.Values.Select(loaded => loaded.Account);

        public Account? Find(int userIndex)
        {
            if (_loaded.TryGetValue(userIndex, out var loaded))
            {
                return loaded.Account;
            }

            if (Execute(store._database, "SELECT state FROM accounts WHERE id = $1", userIndex) is not string state)
            {
                return null;
            }

            Account account = Read(userIndex, state);
            Reading?.Invoke(account);
            _loaded[userIndex] = (account, state);
            return account;
        }

        /// <summary>Returns the first account of a list; null if the list is empty.</summary>
        public Account? Find(ListId list) => Lists.From(list).Select(place => Find(place.UserIndex)).FirstOrDefault();

        public Account Create()
        {
            object id = Execute(store._database, "INSERT INTO accounts (state) VALUES ('{}'); SELECT last_insert_rowid()")!;
            return Find((int)(long)id)!;
        }

        public void Delete(int userIndex)
        {
            Execute(store._database, "DELETE FROM accounts WHERE id = $1", userIndex);
            _loaded.Remove(userIndex);
            _deleted.Add(userIndex);
        }

        public void Commit()
        {
            List<Account> changed = [];
            foreach ((Account account, string stored) in _loaded.Values)
            {
                string state = Write(account);
                if (state != stored)
                {
                    Execute(store._database, "UPDATE accounts SET state = $2 WHERE id = $1", account.UserIndex, state);
                    changed.Add(account);
                }
            }

            _transaction.Commit();
            changed.ForEach(Lists.Put);
            _deleted.ForEach(Lists.Remove);
            store.MergeSoon();
            store.BackUpWhenDue();
        }

        public void Dispose() => _transaction.Dispose();
    }
}
