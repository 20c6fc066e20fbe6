import { Component } from '#engine';

export class TimeBar extends Component {}
