/** 0xrrggbb */
export type Color = number;

export const rgb = (red: number, green: number, blue: number): Color => (red << 16) | (green << 8) | blue;

/** A colour as it looks in coloured light: white light changes nothing. */
export function tinted(color: Color, light: Color): Color {
  const channel = (shift: number) => Math.round((((color >> shift) & 255) * ((light >> shift) & 255)) / 255);
  return rgb(channel(16), channel(8), channel(0));
}

/** A colour without its hue. */
export function greyed(color: Color): Color {
  const light = Math.round(0.299 * ((color >> 16) & 255) + 0.587 * ((color >> 8) & 255) + 0.114 * (color & 255));
  return rgb(light, light, light);
}

/** Reads "#rrggbb" and "rrggbb"; anything else is none. */
export function parseColor(text: string): Color | undefined {
  const digits = /^#?([0-9a-f]{6})$/i.exec(text.trim());
  return digits ? Number.parseInt(digits[1], 16) : undefined;
}
export const colorText = (color: Color): string => `#${color.toString(16).padStart(6, '0')}`;
