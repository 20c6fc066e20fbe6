/*
 * A component that adds nothing to its base class.
 */
import { Component } from '#engine';

export class HotUpdateView extends Component {}
