import { Component } from '#engine';

export class WidgetPlatform extends Component {}
