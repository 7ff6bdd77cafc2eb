const LogLevel = {
  FINEST: 300,
  FINER: 400,
  FINE: 500,
  CONFIG: 700,
  INFO: 800,
  WARNING: 900,
  SEVERE: 1000,
  SHOUT: 1200,
  OFF: 2000,
} as const;
type LevelName = keyof typeof LogLevel;

const prefixes: Partial<Record<LevelName, string>> = {
  FINEST: '👾 ',
  FINER: '👀 ',
  FINE: '🎾 ',
  CONFIG: '🐶 ',
  INFO: '👻 ',
  WARNING: '⚠️ ',
  SEVERE: '‼️ ',
  SHOUT: '😡 ',
};

/** The app's console log. Normal runs keep it off. */
class BaseLogger {
  #level: number = LogLevel.INFO;
  #withCaller = false;
  #stackTraceLevel: number = LogLevel.SEVERE;
  onLine = (_line: string, _level: LevelName) => {};

  setLevel(level: LevelName, { includeCallerInfo = false, stackTraceLevel = 'SEVERE' as LevelName } = {}) {
    this.#level = LogLevel[level];
    this.#withCaller = includeCallerInfo;
    this.#stackTraceLevel = LogLevel[stackTraceLevel];
  }

  isLoggable(level: LevelName) {
    return LogLevel[level] >= this.#level && level !== 'OFF';
  }

  info(message: unknown) {
    this.#log('INFO', message);
  }

  warning(message: unknown) {
    this.#log('WARNING', message);
  }

  shout(message: unknown) {
    this.#log('SHOUT', message);
  }

  #log(level: LevelName, message: unknown) {
    if (!this.isLoggable(level)) return;
    const text = String(typeof message === 'function' ? message() : message);
    const stack = this.#withCaller ? new Error().stack?.split('\n').slice(3) : undefined;
    const caller = stack?.[0]?.trim().replace(/^at /, '') ?? 'caller info not available';
    const line = `${prefixes[level] ?? ''}$KESTRIN_${level} ${new Date().toTimeString().slice(0, 8)} [${caller}] ${text}`;
    console.log(stack && LogLevel[level] >= this.#stackTraceLevel ? [line, ...stack].join('\n') : line);
    this.onLine(line, level);
  }
}

export const log = new BaseLogger();
