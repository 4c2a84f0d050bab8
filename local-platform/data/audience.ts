/*
 * Makes up the public of the first company: who has read its publications and who has enrolled in
 * them. Both exported functions first narrow the publications down to that company's with a state
 * of at least 5, then give each a stretch of one fixed list of people, so that the numbers vary
 * between publications. The order of that list and of the publications therefore decides who turns
 * up where.
 */
import type { EnrollDetails } from '../../src/api/own-publications';
import type { Footprint } from './records';
import { type Company } from './companies';
import { daysAgo, idOf } from './ids';
import type { Publication } from './publications';
import { people, type User } from './users';

/** People of companies of every type, and of none. */
const audience: (keyof typeof people)[] = [
  ...(['secondBrandOwner', 'mallOwner', 'thirdParty', 'distributor', 'factoryOwner', 'secondStudioOwner'] as const),
  ...(['thirdStudioOwner', 'fabricSupplier', 'trimsSupplier', 'userWithLongName', 'studioOwner', 'newcomer'] as const),
];

/**
 * People are matched by phone and come out in the order of `audience`, not of `all`. Each of them
 * has to exist: a missing one would be undefined and break the callers.
 */
const users = (all: User[]) => audience.map((name) => all.find(({ phone }) => phone === people[name])!);

/** What the first brand has published, as far as others could read it. */
const ofFirstBrand = (publications: Publication[], [{ companyId }]: Company[]) =>
  publications.filter((info) => info.companyId === companyId && Number(info.infoState) >= 5);

/** Who has looked at what the first brand has published. */
export const createReaders = (all: User[], publications: Publication[], companies: Company[]): Footprint[] =>
  ofFirstBrand(publications, companies).flatMap(({ infoId }, index) =>
    users(all)
      .slice(index % 4)
      .map(({ userId }, number) => ({ infoId, userId, date: daysAgo(number * 0.7 + index) })),
  );

/** Who else has enrolled in the first brand's activities and answered its demands. */
export function createFurtherEnrolls(all: User[], publications: Publication[], companies: Company[]): EnrollDetails[] {
  const open = ofFirstBrand(publications, companies).filter(({ enrollType }) => Number(enrollType) === 1);
  // The first publication gets 11 of the 12 people, the second `slice(7, 11)`, which is 4, the
  // third 5, and so on. The twelfth, `newcomer`, is never among them.
  const rows = open.flatMap((info, index) =>
    users(all)
      .slice(index ? 8 - index : 0, 11)
      .map((user, number): Omit<EnrollDetails, 'enrollId'> => {
        // A demand gets an answer with a description and perhaps pictures; anything else gets an
        // enrolment with an address, a `followNum` and at most the first two scenes.
        const isDemand = Number(info.infoType) === 2;
        return {
          infoId: info.infoId,
          userId: user.userId,
          infoCompanyId: info.companyId,
          infoName: info.infoName,
          infoType: info.infoType,
          infoSecondType: info.secondType,
          infoStartDate: info.startDate ?? '',
          infoEndDate: info.endDate ?? '',
          contactPhone: user.phone,
          contactName: user.userName,
          contactPosition: user.jobPosition,
          followNum: isDemand ? '' : number % 3,
          ...(!isDemand && { contactProvince: '浙江省', contactCity: '杭州市', contactRegion: '上城区' }),
          ...(!isDemand && { contactAddress: `四季青路 ${number * 8 + 6} 号`, productStyle: '通勤,复古' }),
          sceneInfo: isDemand ? '[]' : JSON.stringify(JSON.parse(info.sceneInfo || '[]').slice(0, 2)),
          ...(isDemand && {
            bidDesc: '我们有八位设计师，每季可以开发四十款。<br>样衣七天，&ensp;首单可以改两次。',
            bidPicture: number % 2 ? '' : `goods/${number + 4}-0.jpg,goods/${number + 5}-0.jpg`,
          }),
          createDate: daysAgo(number * 0.6),
        };
      }),
  );
  // Ids start at 101 and are given before the list is turned round, so the highest id comes first.
  return rows.map((row, index) => ({ enrollId: idOf(63, index + 101), ...row })).reverse();
}
