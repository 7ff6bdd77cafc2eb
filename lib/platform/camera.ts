import { jpegOf } from './pictures.ts';

export type CameraSide = 'back' | 'front';

/** Refused by the customer or the system, not there at all, or taken by another app. */
export type NoCamera = 'refused' | 'missing' | 'busy';

export interface LiveCamera {
  /** The live picture; whoever shows it puts this element into the page. */
  readonly video: HTMLVideoElement;
  /** When the device takes the camera away. */
  readonly lost: Promise<void>;
  capture(): Promise<File>;
  close(): void;
}

interface Wishes {
  side?: CameraSide;
  width?: number;
  height?: number;
}

const facing = { back: 'environment', front: 'user' };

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

/** The live camera, by default as sharp as the device offers it. The system asks the customer when it has to. */
export const camera = {
  async open({ side = 'back', width = 3840, height = 2160 }: Wishes = {}): Promise<LiveCamera | NoCamera> {
    let stream: MediaStream | undefined;
    try {
      const video = { facingMode: facing[side], width: { ideal: width }, height: { ideal: height } };
      stream = await navigator.mediaDevices.getUserMedia({ video });
      return live(stream, await shown(stream));
    } catch (error) {
      stop(stream);
      return reasonOf(error);
    }
  },

  /** Whether there is another one to switch to. */
  async hasSeveral(): Promise<boolean> {
    const devices = (await navigator.mediaDevices?.enumerateDevices().catch(() => [])) ?? [];
    return devices.filter(({ kind }) => kind === 'videoinput').length > 1;
  },
};

const live = (stream: MediaStream, video: HTMLVideoElement): LiveCamera => ({
  video,
  lost: new Promise((done) => stream.getVideoTracks()[0]?.addEventListener('ended', () => done())),
  capture() {
    const canvas = document.createElement('canvas');
    canvas.width = video.videoWidth;
    canvas.height = video.videoHeight;
    canvas.getContext('2d')!.drawImage(video, 0, 0);
    return jpegOf(canvas, 95, `${Date.now()}.jpg`);
  },
  close: () => stop(stream),
});
