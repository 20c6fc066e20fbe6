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
  ) {}

  /** Whole seconds, as messages tell them. */
  get now(): number {
    return Math.floor(this.milliseconds / 1000);
  }

  private get milliseconds() {
    return this.start + this.skipped + (this.stands ? 0 : Date.now() - this.begun);
  }

  /** Calls back once that many seconds have passed. */
  after(seconds: number, run: () => void) {
    const due = this.milliseconds + seconds * 1000;
    const later = this.appointments.findIndex((other) => other.due > due);
    this.appointments.splice(later < 0 ? this.appointments.length : later, 0, { due, run });
    this.setAlarm();
  }

  /** Lets seconds pass at once, with everything that falls due in them, each at its time. */
  advance(seconds: number) {
    const end = this.milliseconds + seconds * 1000;
    while (this.appointments[0]?.due <= end) {
      const { due, run } = this.appointments.shift() as Appointment;
      this.skipped += Math.max(0, due - this.milliseconds);
      try {
        run();
      } catch (error) {
        this.log('something that was due failed', error);
      }
    }
    this.skipped += Math.max(0, end - this.milliseconds);
    this.setAlarm();
  }

  /** Goes on to the next midnight. */
  turnDay() {
    this.advance((new Date(this.milliseconds).setHours(24, 0, 0, 0) - this.milliseconds) / 1000);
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
