import { appInfo } from '#platform/app_info.ts';
import { deviceInfo } from '#platform/device_info.ts';
import { publicIp } from '#platform/public_ip.ts';

const systems = { android: 'ANDROID', ios: 'IOS', web: 'ORTHER' };

/** What the brand's statistics hear of the phone. */
export async function phoneFacts() {
  const [ip, { version }] = await Promise.all([publicIp.find(), appInfo.read()]);
  return { os: systems[deviceInfo.os], ip, version };
}
