import type { EconomyEvent } from '../save/defaultSave';

/** The player's last changes of category, oldest first; the list lives in the save. */
export class EconomyLogger {
  readonly default_amount_of_logs = 10;
  amount_of_logs = this.default_amount_of_logs;
  private logs: EconomyEvent[] = [];

  create({ amount = this.default_amount_of_logs }: { amount?: number }): void {
    this.amount_of_logs = amount;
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
    if (this.amount_of_logs === 0) return;
    if (this.logs.length >= this.amount_of_logs) this.logs.shift();
    this.logs.push(event);
  }
}
