import { Component } from '#engine';

export class BaseWindow extends Component {}
