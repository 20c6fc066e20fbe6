import type { Log } from './log.ts';

/** A longer wait of the system would end at once. */
const LONGEST_WAIT = 2 ** 31 - 1;

type Appointment = { due: number; run: () => void };

/** The time of a world. It runs on by itself, or stands still until it is advanced. */
export class Clock {
  private readonly begun = Date.now();
  private skipped = 0;
  private readonly appointments: Appointment[] = [];
  private alarm: NodeJS.Timeout | undefined;

  constructor(
    private readonly start: number,
    private readonly stands: boolean,
    private readonly log: Log,
    /** Called after everything that has fallen due. */
    private readonly afterEach: () => void,
  ) {}

  /** Whole seconds, as messages tell them. */
  get now(): number {
    return Math.floor(this.milliseconds / 1000);
  }

  private get milliseconds() {
    return this.start + this.skipped + (this.stands ? 0 : Date.now() - this.begun);
  }

  /** The end of this day, in seconds. */
  get nextMidnight(): number {
    return new Date(this.milliseconds).setHours(24, 0, 0, 0) / 1000;
  }

  /** Calls back once that many seconds have passed. Gives what calls it off. */
  after(seconds: number, run: () => void): () => void {
    const appointment = { due: Math.round(this.milliseconds + seconds * 1000), run };
    const later = this.appointments.findIndex((other) => other.due > appointment.due);
    this.appointments.splice(later < 0 ? this.appointments.length : later, 0, appointment);
    this.setAlarm();
    return () => {
      const place = this.appointments.indexOf(appointment);
      if (place >= 0) this.appointments.splice(place, 1);
    };
  }

  /** The same for a moment. */
  at(moment: number, run: () => void): () => void {
    return this.after(moment - this.milliseconds / 1000, run);
  }

  /** Lets seconds pass at once, with everything that falls due in them, each at its time. */
  advance(seconds: number) {
    const end = Math.round(this.milliseconds + seconds * 1000);
    while (this.appointments[0]?.due <= end) {
      const { due, run } = this.appointments.shift() as Appointment;
      this.skipped += Math.max(0, due - this.milliseconds);
      try {
        run();
        this.afterEach();
      } catch (error) {
        this.log('something that was due failed', error);
      }
    }
    this.skipped += Math.max(0, end - this.milliseconds);
    this.setAlarm();
  }

  /** Goes on to the next midnight. */
  turnDay() {
    this.advance(this.nextMidnight - this.milliseconds / 1000);
  }

  stop() {
    this.appointments.length = 0;
    clearTimeout(this.alarm);
  }

  private setAlarm() {
    clearTimeout(this.alarm);
    if (this.stands || !this.appointments.length) return;
    const wait = Math.max(0, this.appointments[0].due - this.milliseconds);
    this.alarm = setTimeout(() => this.advance(0), Math.min(wait, LONGEST_WAIT));
  }
}
