/** What texts are written in. Those of a single screen stand with that screen. */
export const colors = {
  text: 0xdfe7fa,
  quiet: 0x8899c5,
  /** Quiet too, on pictures. */
  soft: 0xb8c6e6,
  title: 0xffe9b8,
  value: 0xffc046,
  gain: 0x31f797,
  /** Of every bar that experience fills. */
  exp: 0x38ffef,
  warning: 0xff4068,
  /** The rim of texts on pictures. */
  rim: 0x0a0f1c,
} as const;
