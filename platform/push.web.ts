/** A browser has no push service: a `push-message` event of the window stands in for an opened message. */
export const push = {
  onToken(_take: (token: string) => void): void {},
  onMessage(take: (routing: string) => void): void {
    window.addEventListener('push-message', (event) => take(String((event as CustomEvent<string>).detail)));
  },
  onSetting(_take: (isOn: boolean) => void): () => void {
    return () => undefined;
  },
  start(_takeToken: (token: string) => void): void {},
};
