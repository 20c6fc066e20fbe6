export class UserGuildData {}
