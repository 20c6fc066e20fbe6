import { Component } from '#engine';

export class CardArea extends Component {}
