export class ResLoader {}
