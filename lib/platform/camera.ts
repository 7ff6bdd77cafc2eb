import { jpegOf } from './pictures.ts';

/** Refused by the customer or the system, not there at all, or taken by another app. */
export type NoCamera = 'refused' | 'missing' | 'busy';

export interface LiveCamera {
  /** The live picture; whoever shows it puts this element into the page. */
  readonly video: HTMLVideoElement;
  /** When the device takes the camera away. */
  readonly lost: Promise<void>;
  readonly facesUser: boolean;
  capture(): Promise<File>;
  close(): void;
}

/** By the phone's side or by its own id. */
export type CameraChoice = Pick<MediaTrackConstraints, 'facingMode' | 'deviceId'>;

interface Wishes {
  choice?: CameraChoice;
  width?: number;
  height?: number;
}

async function shown(stream: MediaStream) {
  const video = document.createElement('video');
  video.muted = true;
  video.playsInline = true;
  video.srcObject = stream;
  await video.play();
  return video;
}

function stop(stream: MediaStream | undefined) {
  for (const track of stream?.getTracks() ?? []) track.stop();
}

function reasonOf(error: unknown): NoCamera {
  const { name } = error as DOMException;
  if (name === 'NotAllowedError' || name === 'SecurityError') return 'refused';
  return name === 'NotReadableError' || name === 'AbortError' ? 'busy' : 'missing';
}

const settingsOf = ({ srcObject }: HTMLVideoElement) =>
  (srcObject as MediaStream | null)?.getVideoTracks()[0]?.getSettings() ?? {};

async function allCameras() {
  const devices = (await navigator.mediaDevices?.enumerateDevices().catch(() => [])) ?? [];
  return devices.filter(({ kind }) => kind === 'videoinput');
}

/** The live camera, by default as sharp as the device offers it. The system asks the customer when it has to. */
export const camera = {
  async open({
    choice = { facingMode: 'environment' },
    width = 3840,
    height = 2160,
  }: Wishes = {}): Promise<LiveCamera | NoCamera> {
    let stream: MediaStream | undefined;
    try {
      const video = { ...choice, width: { ideal: width }, height: { ideal: height } };
      stream = await navigator.mediaDevices.getUserMedia({ video });
      return live(stream, await shown(stream));
    } catch (error) {
      stop(stream);
      return reasonOf(error);
    }
  },

  /** Whether there is another one to switch to. */
  async hasSeveral(): Promise<boolean> {
    return (await allCameras()).length > 1;
  },

  /** What to open in its place: the camera on the phone's other side, or the next one where they face none. */
  async besides({ video }: LiveCamera): Promise<CameraChoice> {
    const { facingMode, deviceId } = settingsOf(video);
    if (facingMode) return { facingMode: facingMode === 'user' ? 'environment' : 'user' };
    const ids = (await allCameras()).map((one) => one.deviceId);
    return { deviceId: { exact: ids[(ids.indexOf(deviceId ?? '') + 1) % ids.length]! } };
  },
};

const live = (stream: MediaStream, video: HTMLVideoElement): LiveCamera => ({
  video,
  lost: new Promise((done) => stream.getVideoTracks()[0]?.addEventListener('ended', () => done())),
  facesUser: settingsOf(video).facingMode === 'user',
  capture() {
    const canvas = document.createElement('canvas');
    canvas.width = video.videoWidth;
    canvas.height = video.videoHeight;
    canvas.getContext('2d')!.drawImage(video, 0, 0);
    return jpegOf(canvas, 95, `${Date.now()}.jpg`);
  },
  close: () => stop(stream),
});
