import { Component } from '#engine';

export class BaseComponent extends Component {}
