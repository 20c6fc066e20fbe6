import { Emitter } from '../core/emitter.ts';
import type { Point } from '../core/geometry.ts';
import type { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { Delivery, pathOf } from './delivery.ts';
import type { InputEventType } from './event.ts';
import { ANY, covers, nodesAt, TOUCH } from './hit.ts';
import { Hover } from './hover.ts';
import { Touch } from './touch.ts';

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

/**
 * Hears all input but `mouseEnter` and `mouseLeave` after the nodes have, whoever stopped it. Here a touch ends with
 * `touchEnd` wherever it is released. Who begins to listen during an event doesn't hear that one.
 */
export const input = new Emitter();

/** What is under way in one world; the next one begins anew. */
class Pointer {
  readonly world = stage.world;
  readonly hover = new Hover();
  /** What the page has reported since the last step. */
  reports: PointerReport[] = [];
  touch: Touch | undefined;
  last: Point | undefined;
}
let pointer: Pointer | undefined;

function running(): Pointer {
  if (pointer?.world !== stage.world) pointer = new Pointer();
  return pointer;
}

/** Takes a report of the page; it is delivered in the next step. */
export function pushInput(report: PointerReport) {
  running().reports.push(report);
}

/** One step of input: hands all reports to the nodes. */
export function deliverInput() {
  const pointer = running();
  pointer.hover.refresh();
  const due = pointer.reports;
  pointer.reports = [];
  for (const report of due) handOver(report);
}

/** The nodes that would be tapped if the finger were lifted at this place now, between frames. */
export function tappedAt(place: Point): Node[] {
  const { reports, touch } = running();
  const press = reports.filter((report) => report.kind === 'down' && report.button === 0).at(-1);
  const owners = press ? nodesAt(press, TOUCH).slice(0, 1) : (touch?.owners ?? []);
  return owners.filter((node) => node.activeInTree && covers(node, place));
}

function handOver(report: PointerReport) {
  const { kind, button, isTouch } = report;
  if (kind === 'wheel') {
    const way = { x: -(report.wheelX ?? 0), y: report.wheelY ?? 0 };
    return send('wheel', new Delivery(placeOf(report), way), turnWheel);
  }
  const pointer = running();
  const place = placeOf(report);
  const last = kind === 'down' ? place : (pointer.last ?? place);
  const way = { x: place.x - last.x, y: place.y - last.y };
  pointer.last = place;
  if (!isTouch) moveMouse(pointer, kind, new Delivery(place, way, button));
  if (button === 0) moveTouch(pointer, kind, new Delivery(place, way));
}

const placeOf = ({ x, y }: PointerReport): Point => ({ x, y });

/** First the nodes, then those who listen to everything. */
function send(type: InputEventType, delivery: Delivery, toNodes: (delivery: Delivery) => void) {
  const tellOthers = input.prepare(type);
  toNodes(delivery);
  tellOthers(delivery.event(type));
}

const MOUSE_EVENTS: Partial<Record<PointerReport['kind'], InputEventType>> = {
  down: 'mouseDown',
  move: 'mouseMove',
  up: 'mouseUp',
};

function moveMouse(pointer: Pointer, kind: PointerReport['kind'], delivery: Delivery) {
  if (kind === 'leave') return pointer.hover.end();
  const under = pointer.hover.moveTo(delivery.location);
  const type = MOUSE_EVENTS[kind];
  if (type) send(type, delivery, (d) => void d.offer(type, under));
}

function moveTouch(pointer: Pointer, kind: PointerReport['kind'], delivery: Delivery) {
  const { touch } = pointer;
  if (kind === 'down') {
    // Where the end of the last touch got lost, this is its end.
    touch?.cancel(new Delivery(delivery.location));
    const begun = new Touch();
    pointer.touch = begun;
    send('touchStart', delivery, (d) => begun.start(d));
  } else if (touch && kind === 'move') {
    send('touchMove', delivery, (d) => touch.move(d));
  } else if (touch && (kind === 'up' || kind === 'cancel')) {
    pointer.touch = undefined;
    if (kind === 'up') send('touchEnd', delivery, (d) => touch.end(d));
    else send('touchCancel', delivery, (d) => touch.cancel(d));
  }
}

/** To the nearest listener round the node under the mouse, and further out as long as they let it through. */
function turnWheel(delivery: Delivery) {
  const [hit] = nodesAt(delivery.location, ANY);
  for (const node of hit ? pathOf(hit) : []) if (node.listens('wheel') && !delivery.send('wheel', [node])) return;
}
