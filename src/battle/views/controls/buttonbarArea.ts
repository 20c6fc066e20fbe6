import { Component } from '#engine';

export class ButtonbarArea extends Component {}
