/*
 * Drives `OnceOnly` through lost, refused and late answers, and compares what is sent or stored
 * with what the user gets to read. `ship` tests `do` with scripted looks, while `write` tests its
 * namesake against a small platform in memory, whose rows the sends add and the looks read. The
 * tries of a test share one `OnceOnly` and run one after another, since what it remembers of
 * unanswered tries decides whether the next one goes out.
 */
import { type ApiResult, failed, mayBeDone, succeeded } from '../api-result';
import { type Comparison, nameOf, OnceOnly } from './once-only';
import { readFailure, readReply } from './server-reply';

/**
 * Without an error code nobody knows whether it was done. As the answer to a look it means that
 * nothing could be seen.
 */
const lost = failed();
const refused = failed({ errorCode: 'order_state_busi', errorMessage: '订单已取消' });

/** Tries to ship, and again: `answers` come to what is sent, `seen` to each look. */
async function ship(answers: ApiResult<string>[], seen: (string | false | 'unseen' | 'hidden')[]) {
  // Shared by both tries: a new one would know nothing of the lost answer and send again without a
  // look.
  const once = new OnceOnly();
  let sent = 0;
  const results: ApiResult<string>[] = [];
  for (let tries = 0; tries < 2; tries++) {
    const look = async () => {
      // Looks use up the entries in order. After a lost answer, `[false, 'p1']` gives `false` to
      // the look that ends the first try and `p1` to the one that begins the second.
      const found = seen.shift()!;
      return found === 'unseen' ? lost : found === 'hidden' ? refused : succeeded(found);
    };
    results.push(await once.do('ship', async () => answers[sent++], look));
  }
  return { sent, results: results.map((result) => (result.success ? result.data : reasonFor(result))) };
}

/**
 * Something answered, but not in a way that tells what was done. That separates it from `lost`:
 * with `unseen` given, a write may go out after this.
 */
const errorPage = readFailure({ status: 502, statusText: 'Bad Gateway', url: '', error: '<html>' });
const reasonFor = (result: ApiResult<string>) => (mayBeDone(result) ? 'unknown' : 'not done');

// The numbers count what was sent. With "hidden" twice, the first try ends as unknown, and the
// second goes out because the user has been told: 2. With "unseen" twice the second look may yet
// succeed another time, so nothing more is sent: 1.
it.each<[string, ApiResult<string>[], (string | false | 'unseen' | 'hidden')[], number, string[]]>([
  ['answered', [succeeded('p1'), succeeded('p2')], [], 2, ['p1', 'p2']],
  ['refused', [refused, succeeded('p1')], [], 2, ['not done', 'p1']],
  ['done, and the answer lost', [lost, succeeded('p2')], ['p1'], 2, ['p1', 'p2']],
  ['lost on the way', [lost, succeeded('p1')], [false, false], 2, ['not done', 'p1']],
  ['done later than the look', [lost], [false, 'p1'], 1, ['not done', 'p1']],
  ['done where nobody could look at first', [lost], ['unseen', 'p1'], 1, ['unknown', 'p1']],
  ['never shown to its sender', [lost, succeeded('p1')], ['hidden', 'hidden'], 2, ['unknown', 'p1']],
  ['lost for good', [lost], ['unseen', 'unseen'], 1, ['unknown', 'unknown']],
])('what is %s is sent no oftener than it has to', async (_, answers, seen, sent, results) => {
  expect(await ship(answers, seen)).toEqual({ sent, results });
});

it('is looked for again although something else was done meanwhile', async () => {
  const once = new OnceOnly();
  const sent: string[] = [];
  const pick = (couponId: string, passWord: string, answer: ApiResult<string>, seen: ApiResult<string>) => {
    const send = async () => (sent.push(couponId), answer);
    // `nameOf` keeps `couponId` and drops `passWord`, so a try with another password still counts
    // as the same thing.
    return once.do(nameOf('pick', { couponId, passWord }), send, async () => seen);
  };
  await pick('a', 'x', lost, lost);
  await pick('b', 'y', succeeded('b'), lost);
  // The doubt about "a" has outlived the success of "b". The look finds `a1`, so `a2` is never
  // sent.
  expect(await pick('a', 'z', succeeded('a2'), succeeded('a1'))).toMatchObject({ data: 'a1' });
  expect(sent).toEqual(['a', 'b']);
});

describe('what a user writes', () => {
  type Fate = 'answered' | 'lost' | 'late' | 'overtaken' | 'unheard' | 'refused';
  interface Row {
    id: number;
    text: string;
  }

  /**
   * A form whose tries meet these fates, in turn: "lost" arrives without an answer, "late" only before the next tap,
   * "overtaken" with what is sent then, and "unheard" never. Gives what the user reads each time, and the texts that the
   * platform has in the end. So many looks at first bring an error page.
   */
  async function write(
    tries: [string, Fate][],
    about: Partial<Comparison<string, Row[], Row>> = {},
    others: Row[] = [],
    errorPages = 0,
  ) {
    const once = new OnceOnly();
    const rows: Row[] = [...others];
    const late: (() => void)[] = [];
    const overtaken: (() => void)[] = [];
    const read: string[] = [];
    for (const [text, fate] of tries) {
      // Runs before the look that opens this try, so a late row is already there to be found.
      // `splice(0)` also empties the queue, or the row would arrive again at the next tap.
      late.splice(0).forEach((arrive) => arrive());
      const add = () => rows.push({ id: rows.length + 1, text });
      const send = async (): Promise<ApiResult<Row>> => {
        // Later than the opening look and ahead of this try's own row: both turn up together in
        // the look that follows a lost answer.
        overtaken.splice(0).forEach((arrive) => arrive());
        if (fate === 'refused') return refused;
        if (fate === 'late') late.push(add);
        else if (fate === 'overtaken') overtaken.push(add);
        else if (fate !== 'unheard') add();
        // The last row is the one that `add` has just put there.
        return fate === 'answered' ? succeeded(rows.at(-1)!) : lost;
      };
      const reply = await once.write<string, Row[], Row, Row>(text, send, {
        of: 'form',
        // A copy, because `before` is kept between tries. The live array would grow along with it,
        // and `made` would find nothing new.
        see: async () => (errorPages-- > 0 ? errorPage : succeeded(rows.map((row) => ({ ...row })))),
        // Rows are only ever appended, so whatever stands beyond the old length is new. An empty
        // `before` makes every row count as new.
        made: (sent, now, before) => now.slice(before.length).find((row) => row.text === sent) ?? false,
        corrected: async ({ id }) => {
          rows.find((row) => row.id === id)!.text = text;
          return succeeded(null);
        },
        ...about,
      });
      read.push(reply.success ? 'done' : reply.isEarlier ? 'earlier' : reasonFor(reply));
    }
    return [read.join(), rows.map(({ text }) => text).join()];
  }
  // Spread over the defaults, this takes the correcting function away, so a differing text ends in
  // "earlier".
  const told = { corrected: undefined };
  const adds = { corrected: 'add' as const };
  const hidden = { see: async () => refused };
  // Not an answer at all, so `write` gives up before it sends.
  const offline = { see: async () => lost };
  const broken = { see: async () => errorPage, unseen: null };
  const unreadable = {
    see: async () => readReply({ flag: true, data: { rows: [] } }, 'list') as ApiResult<Row[]>,
    unseen: [],
  };
  const signedOut = { see: async () => failed({ errorCode: 'gateway_userlogin_multiterminal_busi' }) };

  it('is looked up where the answer says no more than that it is done', async () => {
    const once = new OnceOnly();
    const rows: Row[] = [{ id: 1, text: 'a' }];
    const reply = await once.write<string, Row[], Partial<Row>, Row>(
      'a',
      async () => (rows.push({ id: 2, text: 'a' }), succeeded({})),
      {
        of: 'form',
        see: async () => succeeded([...rows]),
        // Row 1 says "a" as well; skipping the old length is what leads to row 2.
        made: (sent, now, before) => now.slice(before.length).find(({ text }) => text === sent) ?? false,
        needs: 'id',
      },
    );
    expect(reply.data).toMatchObject({ id: 2 });
  });

  describe('and goes out although its list could not be read', () => {
    type About = Partial<Comparison<string, Row[], Row>>;
    const [older, twice]: [Row[], [string, Fate][]] = [
      [{ id: 1, text: '5' }],
      [
        ['5', 'lost'],
        ['5', 'answered'],
      ],
    ];
    // In the second case the first try goes out with nothing to compare by. The next look finds a
    // "5" that could be older, so the user is told and nothing is sent. That look becomes
    // `before`, which is why a third try finds nothing new and goes out.
    it.each<[string, About, [string, Fate][], Row[], string, string]>([
      ['is done where no two are alike', { unseen: [] }, twice, [], 'done,done', '5,5'],
      [
        'is for its writer to look up where it may be an older one',
        { unseen: null },
        twice,
        [],
        'unknown,unknown',
        '5',
      ],
      [
        'adds up only once he tries again',
        { unseen: null, ...adds },
        [...twice, twice[1]],
        [],
        'unknown,unknown,done',
        '5,5',
      ],
      [
        'is sent again where the list lacks it',
        { unseen: null },
        [['5', 'unheard'], twice[1]],
        [],
        'unknown,done',
        '5',
      ],
      [
        'goes out once he has looked, where an older one has its words',
        { unseen: null },
        [['5', 'unheard'], twice[1], twice[1]],
        older,
        'unknown,unknown,done',
        '5,5',
      ],
      ['stays here where nobody says what was there', {}, [['5', 'answered']], [], 'not done', ''],
    ])('%s', async (_, about, tries, others, read, stored) => {
      // The 1 spoils just the opening look of the first try; later ones see the rows.
      expect(await write(tries, about, others, 1)).toEqual([read, stored]);
    });
  });

  // The last two columns are what the user reads at each try and the texts stored in the end. For
  // "5" late and then "500", the first try reads "not done"; the second finds the "5", changes it
  // to "500" and sends nothing, which leaves one row. Where the change is refused, even going back
  // to "5" isn't called done, as nobody knows what the row says by then.
  it.each<[string, [string, Fate][], Partial<Comparison<string, Row[], Row>>, string, string]>([
    ['is sent once', [['5', 'answered']], {}, 'done', '5'],
    ['stays where it is without a line', [['5', 'answered']], offline, 'not done', ''],
    ['goes out where an error page takes the place of the list', [['5', 'answered']], broken, 'done', '5'],
    ['goes out where nobody can read the list', [['5', 'answered']], unreadable, 'done', '5'],
    [
      'is sent no second time unseen while nobody can read the list',
      [
        ['5', 'lost'],
        ['5', 'answered'],
      ],
      broken,
      'unknown,unknown',
      '5',
    ],
    ['stays where it is once its writer is signed out', [['5', 'answered']], signedOut, 'not done', ''],
    ['is there although the answer was lost', [['5', 'lost']], {}, 'done', '5'],
    [
      'arrives after the look',
      [
        ['5', 'late'],
        ['5', 'answered'],
      ],
      {},
      'not done,done',
      '5',
    ],
    [
      'never arrives',
      [
        ['5', 'unheard'],
        ['5', 'answered'],
      ],
      {},
      'not done,done',
      '5',
    ],
    [
      'is corrected where it has arrived',
      [
        ['5', 'late'],
        ['500', 'answered'],
      ],
      {},
      'not done,done',
      '500',
    ],
    [
      'is corrected where it has not',
      [
        ['5', 'unheard'],
        ['500', 'answered'],
      ],
      {},
      'not done,done',
      '500',
    ],
    [
      "can't be corrected",
      [
        ['1', 'late'],
        ['3', 'answered'],
      ],
      told,
      'not done,earlier',
      '1',
    ],
    [
      'is refused because it is there',
      [
        ['5', 'late'],
        ['5', 'refused'],
      ],
      {},
      'not done,done',
      '5',
    ],
    [
      'is added beside what has arrived',
      [
        ['3', 'late'],
        ['5', 'answered'],
        ['3', 'answered'],
      ],
      adds,
      'not done,done,done',
      '3,5,3',
    ],
    [
      'arrives together with what was added next',
      [
        ['3', 'overtaken'],
        ['5', 'lost'],
      ],
      adds,
      'not done,done',
      '3,5',
    ],
    [
      'may not be what it was after a change was refused',
      [
        ['5', 'late'],
        ['500', 'answered'],
        ['5', 'answered'],
      ],
      { corrected: async () => refused },
      'not done,not done,not done',
      '5',
    ],
    [
      'can never be seen, and is refused in between',
      [
        ['5', 'unheard'],
        ['5', 'refused'],
        ['5', 'answered'],
      ],
      hidden,
      'unknown,not done,done',
      '5',
    ],
    [
      'can never be seen',
      [
        ['5', 'unheard'],
        ['5', 'answered'],
      ],
      hidden,
      'unknown,done',
      '5',
    ],
    [
      'may arrive long after the look',
      [
        ['5', 'late'],
        ['5', 'answered'],
      ],
      { isSlow: true },
      'unknown,done',
      '5',
    ],
  ])('%s', async (_, tries, about, read, stored) => {
    // Both halves are needed: "done" alone wouldn't show a text stored twice.
    expect(await write(tries, about)).toEqual([read, stored]);
  });
});
