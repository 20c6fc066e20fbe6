import { Component } from '#engine';

export class TimeBarSmall extends Component {}
