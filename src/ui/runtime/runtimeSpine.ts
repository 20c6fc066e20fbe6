import { Component } from '#engine';

export class RuntimeSpine extends Component {}
