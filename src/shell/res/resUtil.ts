export class ResUtil {}
