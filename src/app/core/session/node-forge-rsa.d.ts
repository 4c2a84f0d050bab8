/** The RSA part of node-forge alone: a fraction of the whole. */
declare module 'node-forge/lib/rsa.js' {
  import type { jsbn, pki, util } from 'node-forge';
  const forge: { pki: Pick<typeof pki, 'rsa'>; jsbn: typeof jsbn; util: typeof util };
  export default forge;
}
