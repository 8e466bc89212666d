/** A browser's back button always leaves the screen. */
export function useBackKey(_active: boolean, _onBack: () => void): void {}
