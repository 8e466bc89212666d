type Hook = (...args: unknown[]) => unknown;
type Hooks = Record<string, Hook>;

/**
 * Extension points for optional business lines (store delivery, cross-border goods). A hook that no extension
 * defines gives null, or what the `default` member of its last argument gives.
 */
export function createHooks(...extensions: Record<string, Hook | undefined>[]): Hooks {
  const combined = new Map<string, Hook>();
  for (const name of new Set(extensions.flatMap((extension) => Object.keys(extension)))) {
    const hooks = extensions.flatMap((extension) => extension[name] ?? []);
    combined.set(name, (...args) => hooks.map((hook) => hook(...args)).at(-1));
  }
  return new Proxy({} as Hooks, { get: (_hooks, name) => combined.get(String(name)) ?? fallback });
}

function fallback(...args: unknown[]): unknown {
  const last = args.at(-1) as { default?: Hook } | null | undefined;
  return last?.default ? last.default(...args) : null;
}

/** This mall's hooks: no extension is installed. */
export const hooks = createHooks();
