import { isHexColor } from '../util/utils.ts';
import { ColorDot } from './color_dot.tsx';

/** A bought variant such as "#3f5a47, S": colours as dots, all else as words. */
export function VariantText({ text }: { text: string }) {
  const options = text.split(', ');
  return (
    <>
      {options.filter((option) => !isHexColor(option)).join(', ')}{' '}
      {options.filter(isHexColor).map((color) => (
        <ColorDot key={color} color={color} size={12} />
      ))}
    </>
  );
}
