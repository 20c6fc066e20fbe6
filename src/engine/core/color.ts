/** 0xrrggbb */
export type Color = number;

export const rgb = (red: number, green: number, blue: number): Color => (red << 16) | (green << 8) | blue;

/** Reads "#rrggbb" and "rrggbb"; anything else is none. */
export function parseColor(text: string): Color | undefined {
  const digits = /^#?([0-9a-f]{6})$/i.exec(text.trim());
  return digits ? Number.parseInt(digits[1], 16) : undefined;
}
export const colorText = (color: Color): string => `#${color.toString(16).padStart(6, '0')}`;
