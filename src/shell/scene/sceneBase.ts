/*
 * Gives scenes a common base type that adds nothing to `Component`.
 */
import { Component } from '#engine';

export class SceneBase extends Component {}
