import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { Config } from '#global/config.ts';

export const appInfo = {
  async read(): Promise<{ packageName: string; version: string; buildNumber: string }> {
    if (!Capacitor.isNativePlatform()) {
      return { packageName: Config.storeId, version: Config.version, buildNumber: '' };
    }
    const info = await App.getInfo();
    return { packageName: info.id, version: info.version, buildNumber: info.build };
  },
};
