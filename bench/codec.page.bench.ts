/*
 * Compares the client's whole way from bytes to message with the bare decoder on the same recorded
 * frames. The client is never told to connect; frames go straight into `parseData`, and its data
 * event leads to `getPbObj`.
 */
import { ProtoBufId } from '#proto';
import { ProtoDataEvent } from '#src/net/protoDataEvent.ts';
import { ProtoSocketClient } from '#src/net/protoSocketClient.ts';
import { getPbObj } from '#src/net/protoVO.ts';
import type { Bench } from './bench.ts';
import { frames } from './heard.ts';

const FRAMES = 100_000;
const ROUNDS = 15;

export const bench: Bench = {
  name: '100,000 mixed frames cut, looked up and decoded, against the bare decoder',
  aim: 'at most 1.2 times',
  run() {
    ProtoBufId.Init();
    const client = new ProtoSocketClient('localhost', 0);
    let decoded = 0;
    client.on(ProtoDataEvent.ON_DATA, (event: ProtoDataEvent) => {
      if (getPbObj(event)) decoded++;
    });
    // Whole frames go in here, while `bare` gets bodies whose type is known already.
    const all = () => {
      for (let i = 0; i < FRAMES; i++) client.parseData(frames[i % frames.length].bytes);
    };
    const bare = () => {
      for (let i = 0; i < FRAMES; i++)
        if (frames[i % frames.length].type.decode(frames[i % frames.length].body)) decoded++;
    };
    const times: number[][] = [[], []];
    // Both ways take turns, so a machine that warms up or slows down affects both; the fastest
    // round of each counts.
    for (let round = 0; round < ROUNDS; round++) {
      for (const [which, run] of [all, bare].entries()) {
        const begun = performance.now();
        run();
        times[which].push(performance.now() - begun);
      }
    }
    // Both ways add to one counter: 2 * 15 * 100,000 makes 3,000,000. Nothing is awaited before
    // this, so messages must be delivered within `parseData`.
    if (decoded !== 2 * ROUNDS * FRAMES) throw new Error(`only ${decoded} messages were decoded`);
    const [ours, others] = times.map((each) => Math.min(...each));
    return `${(ours / others).toFixed(2)} times, ${ours.toFixed(0)} ms`;
  },
};
