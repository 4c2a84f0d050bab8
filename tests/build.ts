import { buildClient, installPackages } from '../tools/steps.mjs';

/**
 * The journeys run through the client as it is shipped, built for the local platform. The edition "showcase" has the
 * pieces that many screens share on pages of their own.
 */
export default async () => {
  await installPackages();
  await Promise.all([buildClient('local'), buildClient('showcase')]);
};
