import { Component } from '#engine';

export class RuntimeNode extends Component {}
