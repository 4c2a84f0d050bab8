/*
 * Checks how `PagedList` counts its pages, drops late replies and copes with rows that come and go
 * on the server. Where the order of replies matters, the test answers each request by hand;
 * elsewhere a `stock` array plays the server's table and is sliced into pages. A row deleted from
 * `stock` is also taken out by `remove`, because the list works out its next page from the rows it
 * still holds.
 */
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { PagedList } from './paged-list';

/** A server whose replies the test sends by hand. */
function server() {
  const asked: string[] = [];
  const replies: ((page: ApiResult<string[]>) => void)[] = [];
  return {
    asked,
    fetchPage: (page: number, size: number, query: string) => {
      asked.push(`${query} ${page}`);
      return new Promise<ApiResult<string[]>>((resolve) => replies.push(resolve));
    },
    // `request` counts the fetches from 0, not the pages. The wait gives `ask` and then `take`
    // their turn, so that the list holds the reply when the test goes on.
    async answer(request: number, ...data: string[]) {
      replies[request](succeeded(data));
      await Promise.resolve().then(() => undefined);
    },
    async refuse(request: number) {
      replies[request](failed());
      await Promise.resolve().then(() => undefined);
    },
  };
}

it('keeps the query of its restart, asks for a failed page again and ends on a short page', async () => {
  const { asked, fetchPage, answer, refuse } = server();
  const list = new PagedList(2, fetchPage);

  void list.restart('coats');
  expect(list.loading).toBe(true);
  await answer(0, 'a', 'b');
  void list.next();
  // Gets the promise of the call before, as page 2 is still under way, and adds nothing to
  // `asked`.
  void list.next();
  await refuse(1);
  expect([list.failed, list.ended, list.rows]).toEqual([true, false, ['a', 'b']]);

  // The failure left `pagesHere` at 1, so this asks for page 2 again.
  void list.next();
  await answer(2, 'c');
  expect([list.failed, list.ended, list.rows]).toEqual([false, true, ['a', 'b', 'c']]);
  expect(asked).toEqual(['coats 1', 'coats 2', 'coats 2']);
});

it('lets a restart win over the request under way, whichever reply comes first', async () => {
  const { fetchPage, answer } = server();
  const list = new PagedList(2, fetchPage);

  void list.restart('coats');
  void list.restart('shirts');
  await answer(0, 'coat');
  expect([list.loading, list.rows]).toEqual([true, []]);
  await answer(1, 'shirt', 'shirt');
  expect([list.loading, list.rows]).toEqual([false, ['shirt', 'shirt']]);

  void list.next();
  void list.restart('hats');
  // Request 3 is the restart, request 2 the page before it: its reply comes last and no longer
  // matches `request`.
  await answer(3, 'hat');
  await answer(2, 'late shirt');
  expect(list.rows).toEqual(['hat']);
});

it('takes a rejection, and what is no list, for a failed page', async () => {
  const list = new PagedList<string>(
    2,
    (page) => (page === 1 ? Promise.resolve(succeeded(['a'])) : Promise.reject(new Error('down'))),
    'empty page',
  );
  // One row is less than a page of 2, but with 'empty page' only a page without rows ends the
  // list.
  await list.restart();
  expect(list.ended).toBe(false);
  expect(await list.next()).toMatchObject({ success: false });
  expect(list.failed).toBe(true);

  const odd = new PagedList<string>(2, async () => succeeded({} as string[]));
  await odd.restart();
  expect([odd.rows, odd.failed]).toEqual([[], true]);
});

it('leaves none out when rows were deleted', async () => {
  const stock = ['a', 'b', 'c', 'd', 'e'];
  const list = new PagedList<string>(2, async (page, size) => succeeded(stock.slice((page - 1) * size, page * size)));
  await list.restart();
  await list.next();
  stock.splice(1, 1);
  // Leaves a, c and d: one full page and an overlap of 1. Page 2 is now d and e, of which d is
  // skipped.
  list.remove((row) => row === 'b');
  await list.next();
  expect([list.rows, list.ended]).toEqual([['a', 'c', 'd', 'e'], false]);
  await list.next();
  expect([list.rows, list.ended]).toEqual([['a', 'c', 'd', 'e'], true]);

  await list.restart();
  stock.splice(0, 2);
  // Empties a list that hasn't ended, so `remove` itself loads page 1. It returns no promise,
  // hence the poll.
  list.remove((row) => row < 'd');
  await expect.poll(() => list.rows).toEqual(['d', 'e']);
});

it('leaves none out either where each page has an order of its own', async () => {
  const stock = ['b', 'c', 'd', 'a', 'e'];
  const fetchPage = async (page: number, size: number) => succeeded(stock.slice((page - 1) * size, page * size).sort());
  const list = new PagedList<string>(3, fetchPage, 'short page', (row) => row);
  await list.restart();
  stock.splice(0, 1);
  list.remove((row) => row === 'b');
  // Page 1 now comes as a, c, d. Skipping the overlap of 2 would add d again and lose a; the key
  // picks out a.
  await list.next();
  expect(list.rows).toEqual(['c', 'd', 'a']);
});

it('shows no row twice when the platform has added to its top meanwhile', async () => {
  const stock = ['a', 'b', 'c'];
  const fetchPage = async (page: number, size: number) => succeeded(stock.slice((page - 1) * size, page * size));
  const list = new PagedList<string>(2, fetchPage, 'short page', (row) => row);
  await list.restart();
  stock.unshift('new');
  await list.next();
  expect(list.rows).toEqual(['a', 'b', 'c']);
});

it('asks for all that is shown once more, also after rows were deleted', async () => {
  const stock = ['a', 'b', 'c', 'd', 'e'];
  const list = new PagedList<string>(2, async (page, size) => succeeded(stock.slice((page - 1) * size, page * size)));
  const remove = (row: string) => {
    stock.splice(stock.indexOf(row), 1);
    list.remove((other) => other === row);
  };
  await list.restart();
  await list.next();
  remove('b');
  stock[0] = 'new a';
  // Asks for page 1 and the partly held page 2, which brings e as well. The overlap is then 2, so
  // `next` fetches page 2 once more and adds nothing from it.
  await list.askAgain();
  expect(list.rows.slice(0, 3)).toEqual(['new a', 'c', 'd']);
  while (!list.ended) await list.next();
  expect(list.rows).toEqual(['new a', 'c', 'd', 'e']);

  for (const row of [...stock]) remove(row);
  stock.push('f');
  // No page is counted any more; that the list has ended is what makes `askAgain` fetch page 1.
  await list.askAgain();
  expect([list.rows, list.ended]).toEqual([['f'], true]);
  remove('f');
  stock.push('g', 'h', 'i');
  await list.askAgain();
  while (!list.ended) await list.next();
  expect(list.rows).toEqual(['g', 'h', 'i']);
});

it('learns of a change also when another page comes while it asks', async () => {
  const stock = ['a', 'b', 'c'];
  const list = new PagedList<string>(2, async (page, size) => succeeded(stock.slice((page - 1) * size, page * size)));
  await list.restart();
  // Slices page 2 at once, from the old stock. Its arrival changes the rows while `askAgain`
  // waits, which then starts over with both pages.
  const next = list.next();
  stock.unshift('new');
  const changed = list.askAgain();
  await next;
  await changed;
  expect(list.rows).toEqual(['new', 'a', 'b', 'c']);
});
