import { deviceInfo } from '#platform/device_info.ts';
import { network } from '#platform/network.ts';
import { BaseNotifier } from './base/notifier.ts';

/** The phone as the servers know it; empty until the start has read it. */
export const Device = {
  deviceId: '',
  deviceName: '',
  model: '',

  async init() {
    const { deviceId, deviceName, model } = await deviceInfo.read();
    Object.assign(Device, { deviceId, deviceName, model });
  },
};

const connected = new BaseNotifier(true);

/** Whether there is any connection; true until the phone says otherwise. */
export const Connection = {
  notifier: connected,

  get connected() {
    return connected.value;
  },

  set connected(value: boolean) {
    connected.value = value;
  },

  init() {
    const update = (value: boolean) => {
      connected.value = value;
    };
    void network.isConnected().then(update);
    return network.watch(update);
  },
};
