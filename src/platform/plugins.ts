type Plugins = NonNullable<Window['phonePlugins']>

/** One of the phone's plug-ins (see `phonePlugins.ts`), or undefined if this phone lacks it. */
export const plugin = <Name extends keyof Plugins>(name: Name): Plugins[Name] | undefined =>
  window.phonePlugins?.[name]
