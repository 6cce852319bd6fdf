import type { EconomyEvent } from './defaultSave';

const DEFAULT_AMOUNT_OF_LOGS = 10;

/** The player's last changes of category, oldest first; the list lives in the save. */
export class EconomyLogger {
  private logs: EconomyEvent[] = [];
  private amountOfLogs = DEFAULT_AMOUNT_OF_LOGS;

  create({ amount = DEFAULT_AMOUNT_OF_LOGS }: { amount?: number }): void {
    this.amountOfLogs = amount;
  }

  loadLogs(logs: EconomyEvent[]): void {
    this.logs = logs;
  }

  getLogs(): EconomyEvent[] {
    return this.logs;
  }

  getLastLog(): EconomyEvent | undefined {
    return this.logs.at(-1);
  }

  logEvent(event: EconomyEvent): void {
    if (this.amountOfLogs === 0) return;
    if (this.logs.length >= this.amountOfLogs) this.logs.shift();
    this.logs.push(event);
  }
}
