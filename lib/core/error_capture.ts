import { Config } from '#global/config.ts';
import { appInfo } from '#platform/app_info.ts';
import { crashReports } from '#platform/crash_reports.ts';
import { deviceInfo } from '#platform/device_info.ts';
import { publicIp } from '#platform/public_ip.ts';
import { Device } from './device.ts';
import { host } from './host.ts';

/** Sends an error that nobody caught to the brand's crash-report service, if the brand has one. */
export async function captureException(error: unknown) {
  const dsn = host.flags.dsnErrorLog;
  if (!dsn) return;
  const [{ packageName, version, buildNumber }, ip = ''] = await Promise.all([appInfo.read(), publicIp.find()]);
  const extra = {
    ip,
    app_name: Config.title,
    version,
    build_number: buildNumber,
    platform: deviceInfo.os,
    model_device: Device.model,
  };
  await crashReports.send(dsn, error, { transaction: packageName || 'unknow', extra });
}

/** The words of Chrome, Firefox and Safari for a lost connection. */
const lostConnection = [
  /^(failed to fetch|network ?error)/i,
  /^error loading dynamically imported module/i,
  /^(load failed|importing a module script failed|the (internet|network) connection|could not connect to the server)/i,
  /^unable to preload css/i,
];

/** It is no fault of the app, so nobody needs to hear of it. */
export const isLostConnection = (error: unknown) =>
  error instanceof Error && lostConnection.some((words) => words.test(error.message));

/** Reports what escapes every handler. */
export function watchErrors() {
  const report = (error: unknown) => {
    if (isLostConnection(error)) return;
    captureException(error).catch((failure) => console.warn('The error report was not sent:', failure));
  };
  addEventListener('error', (event) => report(event.error));
  addEventListener('unhandledrejection', (event) => report(event.reason));
}
