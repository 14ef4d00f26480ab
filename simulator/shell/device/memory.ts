/** What the device keeps while the app is closed, in the browser's storage under names of its own. */
export class Memory {
  /** Each platform and brand is a device with an app of its own. */
  constructor(private readonly device: string) {}

  read(name: string): string {
    return localStorage.getItem(this.key(name)) ?? '';
  }

  keep(name: string, text: string): void {
    localStorage.setItem(this.key(name), text);
  }

  forget(name: string): void {
    localStorage.removeItem(this.key(name));
  }

  readRecord(name: string): Record<string, string> {
    return JSON.parse(this.read(name) || '{}') as Record<string, string>;
  }

  keepRecord(name: string, record: Record<string, string>): void {
    this.keep(name, JSON.stringify(record));
  }

  clear(): void {
    Object.keys(localStorage)
      .filter((key) => key.startsWith(this.key('')))
      .forEach((key) => localStorage.removeItem(key));
  }

  private key(name: string): string {
    return `shell.${this.device}.${name}`;
  }
}
