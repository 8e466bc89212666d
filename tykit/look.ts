/** The app's neutral colours and its measures. The brand's own colours come from `core/theme`. */
export const look = {
  ink: '#333333',
  /** Secondary texts. They have a contrast of at least 4.5:1 on cards and on the ground. */
  soft: '#707070',
  /** What recedes on purpose: placeholders, empty pages, former prices, controls at rest. */
  faint: '#999999',
  hairline: '#EBEBEB',
  muted: '#F0F0F0',
  ground: '#F5F5F5',
  card: '#FFFFFF',
  /** Texts and icons of disabled controls. */
  pale: '#CCCCCC',
  /** Error texts. */
  wrong: '#FF0022',
  /** The background behind sheets and dialogs. */
  veil: 'rgba(0, 0, 0, 0.4)',
  /** The background behind layers that fill the whole screen. */
  dim: 'rgba(0, 0, 0, 0.5)',
  radius: 8,
  /** `edge`: distance from the screen's edges; `gap`: distance between things that belong together. */
  edge: 12,
  gap: 8,
} as const;
