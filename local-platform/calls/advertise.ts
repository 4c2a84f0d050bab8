/*
 * Finds the adverts whose `place` equals the three signs joined by slashes, and puts the
 * platform's origin before their picture paths and before links that begin with a slash.
 */
import type { advertiseCalls } from '../../src/api/advertise';
import type { Answers } from '../api';

export const advertiseAnswers: Answers<typeof advertiseCalls> = {
  'advertise/advertise/queryadapplybythreeposition': (
    { channelSign, pageSign, resourceSign },
    { adverts },
    { origin },
  ) => ({
    adApplyList: adverts
      .filter(({ place }) => place === [channelSign, pageSign, resourceSign].join('/'))
      .map((advert) => ({
        ...advert,
        picturePath: `${origin}/img/${advert.picturePath}`,
        linkUrl: advert.linkUrl.replace(/^\//, `${origin}/`),
      })),
  }),
};
