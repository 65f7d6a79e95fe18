type Plugins = NonNullable<Window['phonePlugins']>

/** One of the phone's plug-ins (`phonePlugins.ts` lists them), or nothing where it is missing. */
export const plugin = <Name extends keyof Plugins>(name: Name): Plugins[Name] | undefined =>
  window.phonePlugins?.[name]
