import { deviceInfo } from '#platform/device_info.ts';
import { network } from '#platform/network.ts';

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

/** Whether there is any connection; true until the phone says otherwise. */
export const Connection = {
  connected: true,

  init() {
    const update = (state: string) => {
      Connection.connected = state !== 'none';
    };
    void network.current().then(update, () => {});
    return network.watch(update);
  },
};
