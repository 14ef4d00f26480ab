import type { Device } from './device';

const ATTEMPTS = 3;
const CARD = 'card';
const PASSCODE = 'passcode';

/** They stand for a card and a passcode that were only switched on in the panel. The card is Anna's first. */
const SOME_CARD = { cardHash: 'card-1001-1', maskedNumber: '' };
const SOME_PASSCODE = '1234';

/** What the two payment plugins share: the card and its passcode. */
export class Wallet {
  constructor(private readonly device: Device) {}

  get card(): { cardHash: string; maskedNumber: string } {
    if (!this.device.settings.cardProvisioned) return { cardHash: '', maskedNumber: '' };
    return { ...SOME_CARD, ...this.device.memory.readRecord(CARD) };
  }

  keepCard(cardHash: string, maskedNumber: string): void {
    this.device.memory.keepRecord(CARD, { cardHash, maskedNumber });
    this.device.set({ cardProvisioned: true });
  }

  opensWith(passcode: string): boolean {
    const { settings, memory } = this.device;
    return settings.passcodeSet && passcode === (memory.read(PASSCODE) || SOME_PASSCODE);
  }

  keepPasscode(passcode: string): void {
    this.device.memory.keep(PASSCODE, passcode);
    this.device.set({ passcodeSet: true });
    this.restoreAttempts();
  }

  /** The app only ever lowers them. */
  restoreAttempts(): void {
    this.device.set({ passcodeAttempts: ATTEMPTS });
  }
}
