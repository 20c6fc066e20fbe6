import { Component } from '#engine';

export class CurrencyView extends Component {}
