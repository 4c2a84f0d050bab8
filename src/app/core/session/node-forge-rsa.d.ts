/** Adds RSA to the core below: a fraction of the whole library. */
declare module 'node-forge/lib/rsa.js' {}

declare module 'node-forge/lib/forge.js' {
  import type { jsbn, pki, util } from 'node-forge';
  const forge: { pki: Pick<typeof pki, 'rsa'>; jsbn: typeof jsbn; util: typeof util };
  export default forge;
}
