/*
 * Hands out one RSA key pair and keeps it from one run to the next. A call gets the pair in
 * memory, else the stored one, else a new one that is then stored. The public parts lie with
 * `Remembered` and the private ones with `SessionSecrets`, so one half can be lost or replaced
 * without the other; that is why a stored pair is checked before use.
 */
import { inject, Injectable } from '@angular/core';
import { Remembered } from '../remembered';
import { type DeviceKeys, makeDeviceKeys } from './device-keys';
import { SessionSecrets } from './session-secrets';

const BITS = 1024;

const PRIVATE_PARTS = {
  privateExponent: 'localPrivateExponent',
  p: 'pHex',
  q: 'qHex',
  dModP: 'dModP',
  dModQ: 'dModQ',
  coeff: 'coeff',
} as const;

/** The device's key pair: made once for an installation, and again when a part of it was lost. */
@Injectable({ providedIn: 'root' })
export class DeviceKeyRing {
  private readonly remembered = inject(Remembered);
  private readonly secrets = inject(SessionSecrets);
  private keys?: Promise<DeviceKeys>;

  get(): Promise<DeviceKeys> {
    // The promise is kept, not its result, so callers that come while the keys are being made
    // share one pair.
    return (this.keys ??= this.stored() ?? this.make());
  }

  private stored(): Promise<DeviceKeys> | undefined {
    const modulus = this.remembered.recall('localPublicModulus');
    const exponent = this.remembered.recall('localPublicExponent');
    const parts = Object.entries(PRIVATE_PARTS).map(([part, name]) => [part, this.secrets.get(name)]);
    if (!modulus || !exponent || parts.some(([, value]) => !value)) return undefined;
    const keys: DeviceKeys = { modulus, exponent, ...Object.fromEntries(parts) };
    return isPair(keys) ? Promise.resolve(keys) : undefined;
  }

  private async make(): Promise<DeviceKeys> {
    const keys = await makeDeviceKeys(BITS).catch((error: unknown) => {
      // A failed attempt is forgotten, so the next call of `get` tries again instead of getting
      // the same rejection.
      this.keys = undefined;
      throw error;
    });
    this.remembered.remember('localPublicExponent', keys.exponent);
    this.remembered.remember('localPublicModulus', keys.modulus);
    for (const [part, name] of Object.entries(PRIVATE_PARTS)) {
      // Nobody waits for these writes: the pair is usable from memory at once.
      void this.secrets.set(name, keys[part as keyof DeviceKeys]);
    }
    return keys;
  }
}

/** Two tabs that start together on a new device leave one's public part with the other's private ones. */
function isPair({ p, q, modulus }: DeviceKeys): boolean {
  try {
    // With p = b, q = d and modulus = 8f this holds, as 11 * 13 = 143. A part that is no
    // hexadecimal text makes `BigInt` throw, which counts as no pair.
    return BigInt(`0x${p}`) * BigInt(`0x${q}`) === BigInt(`0x${modulus}`);
  } catch {
    return false;
  }
}
