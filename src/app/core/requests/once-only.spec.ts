import { type ApiResult, failed, mayBeDone, succeeded } from '../api-result';
import { OnceOnly } from './once-only';

const lost = failed();
const refused = failed({ errorCode: 'order_state_busi', errorMessage: '订单已取消' });

/** Tries to ship, and again: `answers` come to what is sent, `seen` to each look. */
async function ship(answers: ApiResult<string>[], seen: (string | false | 'unseen')[]) {
  const once = new OnceOnly();
  let sent = 0;
  const results: ApiResult<string>[] = [];
  for (let tries = 0; tries < 2; tries++) {
    const look = async () => {
      const found = seen.shift()!;
      return found === 'unseen' ? failed() : succeeded(found);
    };
    results.push(await once.do('ship', async () => answers[sent++], look));
  }
  return { sent, results: results.map((result) => (result.success ? result.data : reasonFor(result))) };
}

const reasonFor = (result: ApiResult<string>) => (mayBeDone(result) ? 'unknown' : 'not done');

it.each<[string, ApiResult<string>[], (string | false | 'unseen')[], number, string[]]>([
  ['answered', [succeeded('p1'), succeeded('p2')], [], 2, ['p1', 'p2']],
  ['refused', [refused, succeeded('p1')], [], 2, ['not done', 'p1']],
  ['done, and the answer lost', [lost, succeeded('p2')], ['p1'], 2, ['p1', 'p2']],
  ['lost on the way', [lost, succeeded('p1')], [false, false], 2, ['not done', 'p1']],
  ['done later than the look', [lost], [false, 'p1'], 1, ['not done', 'p1']],
  ['done where nobody could look at first', [lost], ['unseen', 'p1'], 1, ['unknown', 'p1']],
  ['lost for good', [lost], ['unseen', 'unseen'], 1, ['unknown', 'unknown']],
])('what is %s is sent no oftener than it has to', async (_, answers, seen, sent, results) => {
  expect(await ship(answers, seen)).toEqual({ sent, results });
});
