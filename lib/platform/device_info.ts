import { Capacitor } from '@capacitor/core';
import { Device } from '@capacitor/device';

const os = Capacitor.getPlatform() as 'android' | 'ios' | 'web';

function browserId() {
  const name = 'device.id';
  try {
    const id = localStorage.getItem(name) ?? crypto.randomUUID();
    localStorage.setItem(name, id);
    return id;
  } catch {
    return crypto.randomUUID();
  }
}

/** "Edg" stands before "Chrome" and "Chrome" before "Safari", since each names the next as well. */
function browserName() {
  const names = { Edg: 'Edge', OPR: 'Opera', Firefox: 'Firefox', Chrome: 'Chrome', Safari: 'Safari' };
  return Object.entries(names).find(([mark]) => navigator.userAgent.includes(mark))?.[1] ?? 'Browser';
}

/** Who this device is. A browser has no device id, so it gets a random one and keeps it. */
export const deviceInfo = {
  os,

  async read(): Promise<{
    deviceId: string;
    deviceName: string;
    model: string;
    os: 'android' | 'ios' | 'web';
    osVersion: string;
  }> {
    if (os === 'web') {
      const model = browserName();
      return { deviceId: browserId(), deviceName: model, model, os, osVersion: '' };
    }
    const [{ identifier }, info] = await Promise.all([Device.getId(), Device.getInfo()]);
    const deviceName = os === 'ios' ? (info.name ?? info.model) : info.model;
    return { deviceId: identifier, deviceName, model: info.model, os, osVersion: info.osVersion };
  },
};
