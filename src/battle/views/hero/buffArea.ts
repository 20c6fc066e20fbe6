import { Component } from '#engine';

export class BuffArea extends Component {}
