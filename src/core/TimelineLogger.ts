/** The last screens the player went through, for error reports. */
export class TimelineLogger {
  private logs: string[] = [];

  constructor(private readonly logLimit = 20) {}

  log(entry: string): void {
    this.logs.push(entry);
    if (this.logs.length > this.logLimit) this.logs.shift();
  }

  /** Oldest first. */
  getLogs(): string {
    return this.logs.join(',');
  }

  removeAllLogs(): void {
    this.logs = [];
  }
}
