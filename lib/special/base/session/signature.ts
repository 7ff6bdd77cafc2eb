import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { Device } from '#core/device.ts';
import { Config } from '#global/config.ts';
import type { TokenRequest } from '../model/token_request.ts';

/** The server's proof that a token request comes from the app. */
export const generateSignature = (text: string) =>
  bytesToHex(hmac(sha256, utf8ToBytes(Config.customerSecretKey), utf8ToBytes(text)));

export function signedTokenRequest(
  phone: string,
  countryCode: string,
  uid: string = crypto.randomUUID(),
): TokenRequest {
  const { deviceId, deviceName } = Device;
  return { uid, username: phone, signature: generateSignature(`${phone}.${uid}`), countryCode, deviceId, deviceName };
}
