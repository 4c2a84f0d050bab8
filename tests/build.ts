import { buildClient } from '../tools/steps.mjs';

/** The journeys run through the client as it is shipped, built for the local platform. */
export default () => buildClient('local');
