/** The token under which this device gets push notices. It has none while they are switched off in its settings. */
export function pushToken(): string | undefined {
  try {
    return window.AppConfig?.getPushNotificationToken?.() || undefined;
  } catch {
    // The alert settings treat a shell that cannot tell like a device without a token.
    return undefined;
  }
}
