/** Starts a player of the browser. A start that a pause has overtaken is no failure. */
export function playElement(player: HTMLMediaElement, onFailure: () => void): void {
  player.play().catch((error: Error) => error.name === 'AbortError' || onFailure());
}
