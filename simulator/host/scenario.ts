import type { Bank } from './bank';
import { kept } from './kept';

interface Declaration<Choice extends string> {
  readonly label: string;
  /** With their labels. The first holds until another is chosen. */
  readonly choices: Readonly<Record<Choice, string>>;
  /** For a choice that puts what the feature keeps into a state, from which the member then moves on. */
  onChosen?(bank: Bank, choice: Choice): void;
}

/** Something about a feature that no member can bring about, and that tests and the shell's panel choose instead. */
export interface Scenario<Choice extends string = string> extends Declaration<Choice> {
  of(bank: Bank): Choice;
  choose(bank: Bank, choice: Choice): void;
}

export function scenario<Choice extends string>(declaration: Declaration<Choice>): Scenario<Choice> {
  const [first] = Object.keys(declaration.choices) as Choice[];
  const standing = kept<Bank, { choice: Choice }>(() => ({ choice: first }));
  return {
    ...declaration,
    of: (bank) => standing(bank).choice,
    choose: (bank, choice) => {
      standing(bank).choice = choice;
      declaration.onChosen?.(bank, choice);
    },
  };
}
