// Stands in for a phone: a clock that runs as fast as the screens allow, and native modules that do nothing.
const { setImmediate: breathe } = globalThis;
const errors = [];
let now = Date.now();

const timers = new Map();
let lastTimer = 0;
const start = (run, wait = 0, every) => {
  timers.set(++lastTimer, { run, at: now + (Number(wait) || 0), every });
  return lastTimer;
};
const stop = (timer) => void timers.delete(timer);

/** Lets this many milliseconds pass. */
async function pass(milliseconds) {
  const end = now + milliseconds;
  for (;;) {
    await new Promise((done) => breathe(done));
    const [next] = [...timers].filter(([, { at }]) => at <= end).sort(([, a], [, b]) => a.at - b.at);
    if (!next) break;
    const [timer, { run, at, every }] = next;
    now = Math.max(now, at);
    if (every) timers.set(timer, { run, at: now + every, every });
    else timers.delete(timer);
    try {
      run();
    } catch (error) {
      errors.push(String(error?.stack));
    }
  }
  now = end;
}

const NativeDate = Date;
/** The phones' engine only reads ISO dates and those of HTTP headers. */
const isUnreadable = (text) => typeof text === 'string' && /^(\d+\/|[A-Z][a-z]{2,} \d)/.test(text);
globalThis.Date = class extends NativeDate {
  constructor(...given) {
    super(...(!given.length ? [now] : isUnreadable(given[0]) ? [Number.NaN] : given));
  }
  static now = () => now;
};

/** An object with every method that is asked for. All of them only return `answer`'s result. */
const silent = (own = {}, answer = () => undefined) =>
  new Proxy(own, {
    get: (known, name) => (name in known || typeof name === 'symbol' || name === 'then' ? known[name] : answer),
    has: () => true,
  });

const size = { width: 360, height: 780, scale: 3, fontScale: 1 };
const pixels = { ...size, width: 1_080, height: 2_340 };
const constants = {
  PlatformConstants: { reactNativeVersion: { major: 0, minor: 86, patch: 0 }, osVersion: '18', Version: 36 },
  DeviceInfo: {
    Dimensions: { window: size, screen: size, windowPhysicalPixels: pixels, screenPhysicalPixels: pixels },
  },
  StatusBarManager: { HEIGHT: 24 },
  I18nManager: { localeIdentifier: 'zh_CN' },
};
const stored = new Map();
const modules = {
  NativeMicrotasksCxx: { queueMicrotask: (run) => void Promise.resolve().then(run) },
  NativeIdleCallbacksCxx: {
    requestIdleCallback: (run) => start(() => run({ didTimeout: false, timeRemaining: () => 10 }), 1),
    cancelIdleCallback: stop,
  },
  RNCAsyncStorage: {
    multiGet: (keys, tell) => {
      const found = keys.map((key) => [key, stored.get(key) ?? null]);
      tell(null, found);
    },
    multiSet: (pairs, tell) => {
      for (const [key, value] of pairs) stored.set(key, value);
      tell(null);
    },
    multiRemove: (keys, tell) => {
      for (const key of keys) stored.delete(key);
      tell(null);
    },
    getAllKeys: (tell) => tell(null, [...stored.keys()]),
  },
};
/** Native modules that need a build of one's own, and developers' tools. */
const ABSENT =
  /LocalStorage|SQLite|Amap|Weixin|OnePass|Alipay|Upay|UnionPay|Speech|UMPush|Finclip|StepCounter|^SplashScreen|Dev(?!iceInfo)|^Native(?!React|Micro|Idle).*Cxx/;
const moduleOf = (name) => {
  if (ABSENT.test(name)) return null;
  modules[name] ??= silent({ getConstants: () => constants[name] ?? {} });
  return modules[name];
};

class EventEmitter {
  addListener = () => ({ remove() {} });
  removeAllListeners() {}
  emit() {}
}
class SharedObject extends EventEmitter {}
const expoModules = {
  ExponentConstants: { manifest: '{}' },
  ExpoUpdates: { manifestString: '{}' },
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key) => stored.get(key) ?? null,
    setValueWithKeyAsync: async (value, key) => void stored.set(key, value),
    deleteValueWithKeyAsync: async (key) => void stored.delete(key),
  },
};
const expoModuleOf = (all, name) => {
  all[name] = silent(Object.assign(new EventEmitter(), expoModules[name]), async () => ({}));
  return all[name];
};

Object.assign(globalThis, {
  global: globalThis,
  window: globalThis,
  phone: { errors, pass, forget: () => stored.clear() },
  HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker() {}, getRuntimeProperties: () => ({}) },
  RN$Bridgeless: true,
  RN$registerCallableModule() {},
  nativeLoggingHook: (text, level) =>
    void (level >= 3 && !/new React Native architecture/.test(text) && errors.push(text)),
  performance: { now: () => now },
  nativePerformanceNow: () => now,
  setTimeout: (run, wait, ...given) => start(() => run(...given), wait),
  setInterval: (run, wait, ...given) => start(() => run(...given), wait, Math.max(1, wait)),
  setImmediate: (run, ...given) => start(() => run(...given)),
  requestAnimationFrame: (run) => start(() => run(now), 16),
  clearTimeout: stop,
  clearInterval: stop,
  clearImmediate: stop,
  cancelAnimationFrame: stop,
  cancelIdleCallback: stop,
  nativeFabricUIManager: silent(),
  __turboModuleProxy: moduleOf,
  nativeModuleProxy: new Proxy({}, { get: (_, name) => (typeof name === 'string' ? moduleOf(name) : undefined) }),
  expo: {
    EventEmitter,
    SharedObject,
    SharedRef: SharedObject,
    NativeModule: EventEmitter,
    modules: new Proxy({}, { get: (all, name) => all[name] ?? expoModuleOf(all, name) }),
  },
});
