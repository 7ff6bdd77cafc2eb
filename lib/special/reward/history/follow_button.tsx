import { BaseButton } from '../../base/package/base_button.ts';
import { SquareButton } from '../../base/view/square_button.tsx';

interface FollowButtonProps {
  text: string;
  onTap: (() => unknown) | undefined;
  /** Only framed. */
  light?: boolean;
}

/** The small button of a row. */
export function FollowButton({ text, onTap, light = false }: FollowButtonProps) {
  const look = { fontSize: 12, fontWeight: 400 };
  return (
    <SquareButton
      text={text}
      theme={light ? BaseButton.alternativeButton(look) : BaseButton.primaryButton(look)}
      padding="7px 12px"
      margin="0"
      onTap={() => onTap?.()}
    />
  );
}
