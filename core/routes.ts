/** Every route with its parameters. The route tables of the shell add theirs here, beside the screens they name. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface RouteParams {}

/** Props of a screen's root. */
export interface ScreenProps<Name extends keyof RouteParams> {
  route: { key: string; name: string; params: Partial<RouteParams[Name]> };
}
