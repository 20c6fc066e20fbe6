import { Component } from '../tree/component.ts';

/** Keeps touch and hover from everything that lies behind the node's box. Switched, it counts from the next touch on. */
export class InputBlocker extends Component {}
