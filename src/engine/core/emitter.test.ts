/*
 * Pins down how `Emitter` delivers: order, repeats, changes made during an emit, names, failing
 * handlers and owners. Handlers leave a trace in a list or a counter, which can be compared right
 * after `emit`, since that calls them before it returns. Each test makes its own emitters; only
 * the log sink is shared.
 */
import { afterEach, expect, test } from 'vitest';
import { Emitter } from './emitter.ts';
import { setLogSink } from './log.ts';
import { releaseOwner } from './ownership.ts';

afterEach(() => setLogSink());

test('handlers run in order with their owner, a double subscription once, in its first place', () => {
  const emitter = new Emitter();
  const owner = { name: 'owner' };
  const seen: string[] = [];
  const first = function (this: { name: string }, text: string) {
    seen.push(`${this.name} ${text}`);
  };
  emitter.on('x', first, owner);
  emitter.on('x', () => seen.push('second'));
  // This repeat finds the first subscription and changes nothing, so 'owner hello' comes once and
  // stays ahead of 'second'.
  emitter.on('x', first, owner);
  emitter.emit('x', 'hello');
  expect(seen).toEqual(['owner hello', 'second']);
});

test('during an emit a removed handler is not called any more, an added one waits for the next', () => {
  const emitter = new Emitter();
  const seen: string[] = [];
  const late = () => seen.push('late');
  const removed = () => seen.push('removed');
  emitter.on('x', () => {
    emitter.off('x', removed);
    emitter.on('x', late);
    seen.push('first');
  });
  // The running emit still walks the list that holds `removed`; only its cleared `live` flag keeps
  // it from being called.
  emitter.on('x', removed);
  emitter.emit('x');
  expect(seen).toEqual(['first']);
  emitter.emit('x');
  expect(seen).toEqual(['first', 'first', 'late']);
});

test('a subscription for one event ends with it, or when it is taken back', () => {
  const emitter = new Emitter();
  let calls = 0;
  const count = () => calls++;
  emitter.once('x', count);
  emitter.once('x', count);
  emitter.emit('x');
  emitter.emit('x');
  expect(calls).toBe(1);
  emitter.once('x', count);
  emitter.off('x', count);
  emitter.emit('x');
  expect(calls).toBe(1);
});

test('numbers and texts are different names, also above 2^31', () => {
  const emitter = new Emitter();
  const seen: string[] = [];
  // Names are keys of a Map, which keeps number and text apart; as keys of a plain object they
  // would fall together.
  emitter.on(4294967295, () => seen.push('number'));
  emitter.on('4294967295', () => seen.push('text'));
  emitter.emit(4294967295);
  expect(seen).toEqual(['number']);
});

test('a handler that throws is logged with its event, the others run', () => {
  const emitter = new Emitter();
  const seen: string[] = [];
  setLogSink((_, text) => seen.push(text));
  emitter.on('x', () => {
    throw new Error('broken');
  });
  emitter.on('x', () => seen.push('next'));
  emitter.emit('x');
  expect(seen).toEqual(['handler of "x": broken', 'next']);
});

test('releasing an owner ends its subscriptions on every emitter and nobody else’s', () => {
  const [a, b] = [new Emitter(), new Emitter()];
  const owner = {};
  let calls = 0;
  const count = () => calls++;
  a.on('x', count, owner);
  b.on('y', count, owner);
  // The same function without an owner is a subscription of its own, and its call is the 1
  // expected below.
  b.on('y', count);
  releaseOwner(owner);
  a.emit('x');
  b.emit('y');
  expect(calls).toBe(1);
});
