import { Component } from '#engine';

export class CommonBtn extends Component {}
