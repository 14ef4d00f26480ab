interface Registered {
  readonly priority: number;
  readonly action: () => void;
}

const registered: Registered[] = [];

/**
 * Answers the device's back key until the function given back is called.
 * One action answers a press: the one of the highest priority, and of these the newest.
 */
export function onBackKey(priority: number, action: () => void): () => void {
  // As long as the page listens, the shell does not close the app on the key.
  if (!registered.length) document.addEventListener('backbutton', answer);
  const entry = { priority, action };
  registered.push(entry);
  return () => {
    const at = registered.indexOf(entry);
    if (at >= 0) registered.splice(at, 1);
    if (!registered.length) document.removeEventListener('backbutton', answer);
  };
}

function answer(): void {
  registered.reduce((first, next) => (next.priority >= first.priority ? next : first)).action();
}
