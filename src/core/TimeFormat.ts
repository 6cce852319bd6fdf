export interface TimeParts {
  seconds: string;
  minutes: string;
  hours: string;
  days: number;
}

const HOUR = 3600;
const DAY = 24 * HOUR;

const twoDigits = (value: number) => String(value).padStart(2, '0');
const count = (value: number | string, unit: string) => `${value} ${unit}${Number(value) > 1 ? 's' : ''}`;

/** Writes durations, given in seconds, the way timers and countdowns show them. */
export const TimeFormat = {
  convertTime(time: number): TimeParts {
    const { seconds, minutes, hours, days } = TimeFormat.convertTimeShort(time);
    return { seconds, minutes: minutes.padStart(2, '0'), hours: hours.padStart(2, '0'), days };
  },

  /** Only the seconds always have two digits. */
  convertTimeShort(time: number): TimeParts {
    return {
      seconds: twoDigits(Math.trunc(time % 60)),
      minutes: String(Math.trunc((time % HOUR) / 60)),
      hours: String(Math.trunc((time % DAY) / HOUR)),
      days: Math.trunc(time / DAY),
    };
  },

  numberShortest(time: number): string {
    const { seconds, minutes, hours, days } = TimeFormat.convertTimeShort(time);
    if (time < HOUR) return `${minutes}:${seconds}`;
    return time < DAY ? `${hours}:${minutes}` : `${days}d ${hours}h`;
  },

  numberShort(time: number): string {
    const { seconds, minutes, hours, days } = TimeFormat.convertTime(time);
    if (time < HOUR) return `${minutes}:${seconds}`;
    return time < DAY ? `${hours}:${minutes}` : `${days}d ${hours}h`;
  },

  numberLong(time: number): string {
    const { seconds, minutes, hours, days } = TimeFormat.convertTime(time);
    if (time < HOUR) return `${minutes}:${seconds}`;
    return time < DAY ? `${hours}:${minutes}:${seconds}` : `${days}d ${hours}h`;
  },

  letterShort(time: number): string {
    const { seconds, minutes, hours, days } = TimeFormat.convertTime(time);
    if (time < HOUR) return `${minutes}m ${seconds}s`;
    return time < DAY ? `${hours}h ${minutes}m` : `${days}d ${hours}h`;
  },

  letterMedium(time: number): string {
    const { seconds, minutes, hours, days } = TimeFormat.convertTime(time);
    if (time < HOUR) return `${minutes}m ${seconds}s`;
    return `${time < DAY ? '' : `${days}d `}${hours}h ${minutes}m ${seconds}s`;
  },

  letterLong(time: number): string {
    const { seconds, minutes, hours, days } = TimeFormat.convertTime(time);
    const tail = time < DAY ? count(seconds, 'second') : '';
    const parts = [count(minutes, 'minute'), tail];
    if (time >= HOUR) parts.unshift(count(hours, 'hour'));
    if (time >= DAY) parts.unshift(count(days, 'day'));
    return parts.join(' ').trimEnd();
  },

  letterDescriptive(time: number): string {
    const { seconds, minutes, hours, days } = TimeFormat.convertTime(time);
    if (time >= DAY) return `${days} days`;
    const short = `${count(minutes, 'minute')} and ${count(seconds, 'second')}`;
    return time < HOUR ? short : `${count(hours, 'hour')}, ${short}`;
  },

  /** "tomorrow" for what is more than 8 hours and less than a day away, on another weekday. */
  letterInDescriptive(time: number, allowTomorrow = true): string {
    const isFar = time >= 9 * HOUR && time < DAY;
    const then = new Date(Date.now() + time * 1000);
    if (allowTomorrow && isFar && then.getDay() !== new Date().getDay()) return 'tomorrow';
    return `in ${TimeFormat.letterDescriptive(time)}`;
  },
};
