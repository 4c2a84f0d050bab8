/*
 * Tests the way of an activity between form and platform: which problem is told first, what is
 * sent for which kind, and how a stored record becomes form values. Many cases start from filled,
 * a complete set of values, and change only what they are about. Some leave two gaps at once and
 * so pin down the order of the checks as well.
 */
import type { InfoItem } from '../../../../api/infomanage';
import { activityForm, activityProblem, activityToSend, activityValues, type ActivityValues } from './activity-form';
import { activityKinds } from './activity-kinds';

/**
 * The address check looks at the province alone, so the empty region does no harm.
 */
const place = { province: '浙江省', city: '杭州市', region: '', address: '四季青' };
/**
 * A body with text and no link. hasText is what satisfies the check for a body; turning it off
 * brings up the message that one of the two is needed.
 */
const written = {
  ...{
    ContentType: true,
    infoUrl: '',
    hasText: true,
    isRewritten: false,
    hasOlder: false,
    contentList: null,
    hasBoth: false,
  },
};

/** A complete activity of kind 5, which needs everything that there is but sessions. */
const filled = (change: Partial<ActivityValues> = {}): ActivityValues => ({
  ...activityForm().getRawValue(),
  ...{ secondType: 5, infoName: '市集', startDate: '2027-03-01', endDate: '2027-03-01' },
  ...{ place, body: written, contact: { name: '陈思远', tel: '13800000003' } },
  ...change,
});

const nobody = { name: '', tel: '' };
const nowhere = { province: '', city: '', region: '', address: '' };

// Each row pairs the expected message with the change that leads to it. With both days missing,
// the start is asked for, as its check comes first. Kind 8 appears as a number and as text, since
// codes may come as either.
it.each<[string | undefined, Partial<ActivityValues>, string?]>([
  [undefined, {}],
  ['请填写活动类型！', { secondType: '', infoName: '' }],
  ['请填写活动主题！', { infoName: ' ', startDate: '' }],
  ['请填写开始时间！', { startDate: '', endDate: '' }],
  ['请填写结束时间！', { endDate: '', place: nowhere }],
  ['请填写活动地址！', { place: nowhere, contact: nobody }],
  ['请填写活动链接！', { body: { ...written, ContentType: false, infoUrl: ' ' } }],
  ['详情内容和链接网页必须填写一个！', { body: { ...written, hasText: false }, contact: nobody }],
  ['请填写联系信息！', { contact: nobody, startDate: '2027-03-02' }],
  ['开始时间不得晚于结束时间', { startDate: '2027-03-02' }],
  // What other kinds do without.
  [undefined, { secondType: 1, place: nowhere }],
  [undefined, { secondType: '8', contact: nobody }],
  ['请填写活动地址！', { secondType: 8, place: nowhere }],
  [undefined, { secondType: 32, startDate: '', endDate: '', place: nowhere, contact: nobody }],
])('tells %s', (problem, change) => {
  // Only 'send' asks for days, address, body and contact, so the other modes would let most of
  // these gaps pass.
  expect(activityProblem(filled(change), 'send')).toBe(problem);
});

it('needs little of a draft, but its days in order', () => {
  const begun = { ...activityForm().getRawValue(), secondType: 1 };
  // Body, place and contact are all empty here, and still a draft has no problem.
  expect(activityProblem({ ...begun, infoName: '订货会' }, 'sava')).toBeUndefined();
  expect(activityProblem(begun, 'body')).toBe('请填写活动标题！');
  // The form's own end is two days from today, so this start lies behind it.
  expect(activityProblem({ ...begun, infoName: '订货会', startDate: '2099-01-01' }, 'sava')).toBe(
    '开始时间不得晚于结束时间',
  );
});

it('sends an article without days and place, whatever was picked before', () => {
  const sent = activityToSend(filled({ secondType: 7 }), 'i1');
  // Kind 7 is an article: the place and both days of filled are sent as empty text, not left out.
  expect(sent).toMatchObject({ ...nowhere, startDate: '', endDate: '', infoId: 'i1', infoType: 1, enrollType: 1 });
  // hasText is true in the body of filled, which turns these three into null.
  expect(sent).toMatchObject({ textContent: null, infoContent: null, infoPicture: null, infoUrl: '' });
  // An undefined value is still a key of the object. JSON.stringify drops such keys, so the round
  // trip shows what the JSON text would hold.
  expect('companyLogo' in JSON.parse(JSON.stringify(sent))).toBe(false);
});

it('lets a web page take the place of the body, and of the link that was typed before', () => {
  const contentList = [{ contentType: 1 }];
  const link = { ...written, ContentType: false, infoUrl: ' example.com ', contentList };
  const stored = { infoType: 1, infoContent: '旧' } as InfoItem;
  expect(activityToSend(filled({ body: link }), '', stored)).toMatchObject({
    ...{ infoUrl: 'http://example.com', textContent: '', contentList: [], infoContent: '', infoPicture: '' },
  });
  const beside = { hasBoth: true, infoUrl: 'http://a.com' };
  // Three bodies whose link doesn't replace the content: ContentType is on, the link is blank, or
  // hasBoth is set. Only the last one sends its link.
  for (const change of [{ ContentType: true }, { infoUrl: ' ' }, beside]) {
    // hasText has to be off, or infoContent would be null instead of the stored '旧'.
    const kept = activityToSend(filled({ body: { ...link, ...change, hasText: false } }), '', stored);
    expect(kept).toMatchObject({ infoUrl: change === beside ? 'http://a.com' : '', contentList, infoContent: '旧' });
  }
});

it('sends sessions for the kinds that have them', () => {
  const sceneInfo = [{ scene_id: 1, scene_desc: '', scene_add: '', startDate: '', endDate: '' }];
  // Kind 1 keeps its sessions. For kind 5 the filter leaves an empty list, not undefined.
  const sentFor = (secondType: number) => activityToSend(filled({ secondType, sceneInfo }), '').sceneInfo;
  expect([sentFor(1), sentFor(5)]).toEqual([sceneInfo, []]);
});

it('shows a stored activity as it was written', () => {
  // Stored values arrive as text or null: the kind is '1', enrolling is '0' and the sessions are
  // JSON. The start loses its time of day, and the missing end becomes ''.
  const info: InfoItem = {
    ...{ infoId: 'i1', infoType: 1, secondType: '1', infoName: '订货会', enrollType: '0', infoUrl: null },
    ...{ startDate: '2027-03-01 00:00:00', endDate: null, sceneInfo: '[{"scene_id":1}]', textContent: '<p>1</p>' },
  };
  const values = activityValues(info);
  expect(values).toMatchObject({ startDate: '2027-03-01', endDate: '', sceneInfo: [{ scene_id: 1 }], canEnrol: false });
  // The stored text shows up as hasText, not as content, and the null link as ''.
  expect(values.body).toEqual(written);
});

it('offers the kinds that suit the publisher', () => {
  // Company type 4 is offered kind 1 with user type 2, but not with user type 1.
  expect(activityKinds({ companyType: 4, userType: 1 })).not.toContain(1);
  // Codes given as text work as well. The slice takes the third and fourth places, where 6 comes
  // before 5, so order is tested too.
  expect(activityKinds({ companyType: '9', userType: '1' }).slice(2, 4)).toEqual([6, 5]);
  expect(activityKinds({ companyType: 4, userType: 2 })).toEqual([1, 2, 3, 5, 7, 8, 9, 32, 33]);
});
