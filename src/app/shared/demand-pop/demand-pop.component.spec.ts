/*
 * Drives the pop as a plain object, without rendering it: the tests call ngDoCheck themselves and
 * let fake timers run out the delay of toDetermine. The first two set the fields and listen to
 * selectEvent, like a form that keeps its own rows; the others call choose and await its promise.
 */
import { TestBed } from '@angular/core/testing';
import { succeeded } from '../../core/api-result';
import { DemandPopComponent, type PopOption } from './demand-pop.component';

const ages = (): PopOption[] => ['18-25', '25-35', '35-45'].map((name) => ({ name }));

/** A form with two rows that reads the pop as its event arrives. */
function form() {
  // output() may only be called in an injection context.
  const pop = TestBed.runInInjectionContext(() => new DemandPopComponent());
  // The doubled and the trailing space vanish when a row is written anew, so a row that still has
  // them was left alone.
  const rows: Record<string, string> = { ageRanger: '25-35  35-45 ', designStyle: '通勤' };
  // currentPop is still set here, because toDetermine emits before it closes the pop.
  pop.selectEvent.subscribe(() => {
    if (pop.currentPop === 'ageRanger') rows['ageRanger'] = pop.selectAgeRangerValue.join(' ');
    if (pop.currentPop === 'designStyle') rows['designStyle'] = pop.selectDesignStyleValue.join(' ');
  });
  const open = (pane: 'ageRanger' | 'designStyle', options: PopOption[]) => {
    pop.showPop = true;
    pop.contentShow = rows[pane].replace(/\s+/g, ' ').trim().split(' ');
    pop.ageRangerShow = pane === 'ageRanger';
    pop.designStyleShow = pane === 'designStyle';
    pop.secondpopData.set(options);
    pop.ngDoCheck();
  };
  const confirm = () => {
    pop.toDetermine();
    vi.runAllTimers();
  };
  return { pop, rows, open, confirm };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('starts from the words of the row and hands over what is chosen, in the order of the taps', () => {
  const { pop, rows, open, confirm } = form();
  open('ageRanger', ages());
  expect(pop.selectAgeRangerValue).toEqual(['25-35', '35-45']);
  // This one was chosen already, so the tap takes it out; the next is appended behind 35-45.
  pop.goSelectItem('25-35');
  pop.goSelectItem('18-25');
  confirm();
  expect(rows['ageRanger']).toBe('35-45 18-25');
  expect(pop.showPop).toBe(false);

  open('ageRanger', ages());
  for (const age of ['35-45', '18-25']) pop.goSelectItem(age);
  // Taking out the last one also emptied contentShow, so this check can't bring the words of the
  // row back.
  pop.ngDoCheck();
  confirm();
  expect(rows['ageRanger']).toBe('');
});

it('writes no row but that of the open pane, and none without a tap', () => {
  const { pop, rows, open, confirm } = form();
  open('ageRanger', ages());
  pop.goSelectItem('18-25');
  // Clears the lists and currentPop, so the confirm in the other pane, where nothing is tapped,
  // names no row to write.
  pop.backdropclick();
  open('designStyle', [{ name: '通勤' }, { name: '甜美' }]);
  confirm();
  expect(rows).toEqual({ ageRanger: '25-35  35-45 ', designStyle: '通勤' });

  open('ageRanger', ages());
  expect(pop.selectAgeRangerValue).toEqual(['25-35', '35-45']);
});

it('answers its opener: names after a choice, nothing when the row stays', async () => {
  const pop = TestBed.runInInjectionContext(() => new DemandPopComponent());
  const confirm = () => (pop.toDetermine(), vi.runAllTimers());

  const chosen = pop.choose('hotPrice', ['100-300'], Promise.resolve(succeeded([{ name: '1000-99999' }])));
  // Gives fill a turn to take in the reply that it awaits.
  await Promise.resolve();
  pop.goSelectItem('1000-99999');
  confirm();
  expect(await chosen).toEqual(['1000-99999']);

  // The pane shows 1000-99999 as 1000+, so the check finds that label for the word and stores it.
  void pop.choose('hotPrice', ['500-1000', '1000+'], [{ name: '500-1000' }, { name: '1000-99999' }]);
  pop.ngDoCheck();
  expect(pop.selectHotPriceValue).toEqual(['500-1000', '1000-99999']);

  const untouched = pop.choose('ageRanger', ['18-25'], ages());
  confirm();
  expect(await untouched).toBeUndefined();

  const cancelled = pop.choose('ageRanger', ['18-25'], ages());
  pop.goSelectItem('25-35');
  pop.backdropclick();
  expect(await cancelled).toBeUndefined();
});

it('marks one reason at most, and after a cancel the one that was marked before', async () => {
  const pop = TestBed.runInInjectionContext(() => new DemandPopComponent());
  const reasons: PopOption[] = [{ name: '质量问题', selected: true }, { name: '发错货' }];
  const marks = () => reasons.map(({ selected }) => !!selected);

  // Given as an array, the options are marked in place, which is why marks can read them from
  // reasons.
  const cancelled = pop.choose('reasonForRefund', ['质量问题'], reasons);
  pop.check(reasons[1]);
  expect([marks(), pop.selectRefundReason]).toEqual([[false, true], '发错货']);
  pop.backdropclick();
  expect([marks(), await cancelled]).toEqual([[true, false], undefined]);

  // An empty array says that the reason was taken away; undefined would leave the row as it is.
  const none = pop.choose('reasonForRefund', ['质量问题'], reasons);
  pop.check(reasons[0]);
  pop.toDetermine();
  vi.runAllTimers();
  expect([marks(), await none]).toEqual([[false, false], []]);
});
