import { Component } from '#engine';

export class LabelSizeChangeComponent extends Component {}
