import { Component } from '#engine';

export class CheckBox extends Component {}
