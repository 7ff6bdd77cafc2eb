/** The short click of a camera's shutter. Phones that are silent stay so. */
export function clickSound(): void {
  try {
    const context = new AudioContext();
    const length = Math.round(context.sampleRate * 0.03);
    const sound = context.createBuffer(1, length, context.sampleRate);
    const wave = sound.getChannelData(0);
    for (let at = 0; at < length; at++) wave[at] = (Math.random() - 0.5) * 0.4 * (1 - at / length) ** 4;
    const source = new AudioBufferSourceNode(context, { buffer: sound });
    source.connect(context.destination);
    source.onended = () => void context.close();
    source.start();
  } catch {
    // The picture matters, not its sound.
  }
}
