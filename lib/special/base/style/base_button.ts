/** How a button looks: its fill, its border and its text. */
export interface ButtonTheme {
  canvas: string;
  button: string;
  text: { size: number; weight: number; color: string };
}

interface ButtonOptions {
  fontSize?: number;
  fontWeight?: number;
  textColor?: string;
}

const theme = (canvas: string, button: string, color: string, size = 16, weight = 700): ButtonTheme => ({
  canvas,
  button,
  text: { size, weight, color },
});

const filled = (color: string, text = '#fff', size = 18) => theme(color, color, text, size);

export const BaseButton = {
  primaryButton: ({ fontSize, fontWeight, textColor = '#fff' }: ButtonOptions = {}) =>
    theme('var(--primary)', 'var(--primary)', textColor, fontSize, fontWeight),
  alternativeButton: ({ fontSize, fontWeight }: ButtonOptions = {}) =>
    theme('var(--primary)', '#fff', 'var(--primary)', fontSize, fontWeight),
  negativeButton: ({ fontWeight, textColor = '#000' }: ButtonOptions = {}) =>
    theme('var(--negative-button-canvas)', 'var(--background-negative-button)', textColor, 16, fontWeight),
  primaryDialogButton: () => theme('var(--primary)', 'var(--primary)', '#fff', 16, 400),
  createButton: (background: string, textColor: string) => filled(background, textColor, 20),
  youtubeButton: () => filled('var(--youtube-red)'),
  hotLineButton: () => filled('var(--hot-line)', '#fff', 14),
  appleButton: () => filled('var(--apple-button-background)', 'var(--apple-button-text)'),
  loginButton: () => filled('var(--sign-in-button)'),
};
