import { jpegOf } from './pictures.ts';

export type CameraSide = 'back' | 'front';

export interface LiveCamera {
  /** For the `srcObject` of a muted, inline video element. */
  readonly stream: MediaStream;
  capture(): Promise<File>;
  close(): void;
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

/** The live camera, as sharp as the device offers it. */
export const camera = {
  /** Nothing when there is no camera or the customer refuses. */
  async open(side: CameraSide = 'back'): Promise<LiveCamera | undefined> {
    try {
      const stream = await navigator.mediaDevices.getUserMedia({
        video: { facingMode: facing[side], width: { ideal: 3840 }, height: { ideal: 2160 } },
      });
      const video = await shown(stream);
      return {
        stream,
        capture() {
          const canvas = document.createElement('canvas');
          canvas.width = video.videoWidth;
          canvas.height = video.videoHeight;
          canvas.getContext('2d')!.drawImage(video, 0, 0);
          return jpegOf(canvas, 95, `${Date.now()}.jpg`);
        },
        close() {
          for (const track of stream.getTracks()) track.stop();
          video.srcObject = null;
        },
      };
    } catch {
      return undefined;
    }
  },

  /** Whether there is another one to switch to. */
  async hasSeveral(): Promise<boolean> {
    const devices = (await navigator.mediaDevices?.enumerateDevices().catch(() => [])) ?? [];
    return devices.filter(({ kind }) => kind === 'videoinput').length > 1;
  },
};
