/** What the page reports, in design space of the screen. */
export type PointerReport = {
  kind: 'down' | 'move' | 'up' | 'cancel' | 'leave' | 'wheel';
  x: number;
  y: number;
  /** 0 left or finger, 2 right. */
  button: number;
  isTouch: boolean;
  /** Design units, for the wheel: positive scrolls down. */
  wheelX?: number;
  wheelY?: number;
};

/** Takes a report of the page; it is delivered in the next step. */
export function pushInput(_report: PointerReport) {}

/** One step of input: hands all reports to the nodes. */
export function deliverInput() {}
