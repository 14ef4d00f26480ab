import { inject } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { pause } from '@common/pause';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { NavigationHistory } from '@navigation/history';
import { appWide } from '@navigation/movesOf';
import { Navigation } from '@navigation/navigation';
import { Screen } from '@navigation/screen';

const DELAY_MS = 100;

/** The kept screens whose figures depend on the chosen accounts and on the categories of the transactions. */
export const ANALYSES = ['app.spending.spendingSummary', 'app.spending.trendsSummary'] as const;

interface ReturnAfresh {
  (): Promise<void>;
  /** The host may have made a change whose answer was lost. The way back then shows what it has. */
  afterFailure(failure: unknown): void;
}

/**
 * For a screen that has changed what others show: goes back one step, and has the screens of these states built anew.
 * A member who has left meanwhile is not moved, but sees no stale screen either.
 */
export function returnAfresh(...staleStates: [string, ...string[]]): ReturnAfresh {
  const screen = inject(Screen);
  const history = inject(NavigationHistory);
  const navigation = appWide(Navigation);

  const forget = (): void => staleStates.forEach((state) => history.forgetScreen(state));
  const afterFailure = (failure: unknown): void => void (mayHaveActed(failure) && forget());

  const goBack = async (): Promise<void> => {
    forget();
    await ofMember(pause(DELAY_MS));
    const onView = navigation.currentState();
    if (screen.isShown()) await navigation.goBackTo(history.back()?.name ?? staleStates[0]);
    else if (staleStates.includes(onView)) await navigation.openAnew(onView);
  };
  return Object.assign(goBack, { afterFailure });
}
