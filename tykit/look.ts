/** The app's quiet colours and measures. The brand's own colours come from `core/theme`. */
export const look = {
  ink: '#333333',
  soft: '#999999',
  hairline: '#EBEBEB',
  muted: '#F0F0F0',
  ground: '#F5F5F5',
  card: '#FFFFFF',
  /** Marks and texts of what is switched off. */
  pale: '#CCCCCC',
  /** Texts that tell what is wrong. */
  wrong: '#FF0022',
  /** Behind sheets and dialogs. */
  veil: 'rgba(0, 0, 0, 0.4)',
  /** Behind what has the whole screen to itself. */
  dim: 'rgba(0, 0, 0, 0.5)',
  radius: 8,
  /** From the screen's edges, and between what belongs together. */
  edge: 12,
  gap: 8,
} as const;
