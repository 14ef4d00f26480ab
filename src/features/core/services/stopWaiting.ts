import { popup } from '@common/popup';
import { withFrench } from '@common/spoken';

/** The number of the button to the left. */
const STOP = 1;

const words = withFrench({
  'No answer has come yet. If you stop waiting, this may go through all the same.':
    'Aucune réponse pour l’instant. Si vous cessez d’attendre, l’opération pourrait quand même avoir lieu.',
  'Stop Waiting': 'Ne plus attendre',
  'Keep Waiting': 'Attendre encore',
});

/** Whether a member who has waited long enough for something that cannot be taken back stops waiting for it. */
export async function stopsWaiting(until: AbortSignal): Promise<boolean> {
  const message = words('No answer has come yet. If you stop waiting, this may go through all the same.');
  return (await popup({ message, buttons: [words('Stop Waiting'), words('Keep Waiting')], until })) === STOP;
}
