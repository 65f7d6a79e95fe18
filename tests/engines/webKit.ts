/*
 * Runs WebKit on a virtual X display and hands out a driver for it. The order of the start is
 * fixed: the browser's driver needs the display's name and a port, the session needs that driver
 * to answer, and the window can only be measured within a session. Closing kills both programs
 * without ending the session first.
 */
import { once } from 'node:events'
import { mkdirSync, writeFileSync } from 'node:fs'
import { createServer, type AddressInfo } from 'node:net'
import { join } from 'node:path'
import { screen, type Driver, type Engine } from './driver'
import { chineseFont, needPackages } from './packages'
import { startProgram, temporaryFolder } from './programs'
import { until } from './until'
import { command, webDriver } from './webDriver'

/**
 * WebKit on Linux plays media through GStreamer, and the lesson's step needs a video that really
 * runs.
 */
const forSoundAndPicture = ['gl', 'libav', 'plugins-base', 'plugins-good', 'plugins-bad'].map(
  (name) => `gstreamer1.0-${name}`,
)

export const webKit: Engine = {
  name: 'WebKit',
  prepare: () =>
    needPackages([
      'webkit2gtk-driver',
      'xvfb',
      'libgl1-mesa-dri',
      chineseFont,
      ...forSoundAndPicture,
    ]),
  start,
}

async function start(): Promise<Driver> {
  const display = await startDisplay()
  const port = await freePort()
  const server = startProgram(['WebKitWebDriver', `--port=${port}`], {
    env: {
      ...process.env,
      ...ownHome(),
      DISPLAY: display.name,
      GDK_BACKEND: 'x11',
      // WebKit's sandbox does not start for root.
      ...(process.getuid?.() === 0 && { WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1' }),
    },
  })
  const address = `http://127.0.0.1:${port}`
  // The program takes a while to listen; `until` also repeats the question after a refused
  // connection.
  await until('WebKit’s driver', () => command(`${address}/status`))
  const options = { args: ['--automation', '--autoplay-policy=allow'] }
  const { sessionId } = await command<{ sessionId: string }>(`${address}/session`, {
    capabilities: { alwaysMatch: { 'webkitgtk:browserOptions': options } },
  })
  const session = `${address}/session/${sessionId}`
  const driver = webDriver(session, async () => [server, display].forEach(({ end }) => end()))

  // The window's size includes the browser's own bar. If that takes 40 pixels, the window has to
  // be 884 high to leave 844 for the page.
  const bar = await driver.evaluate<number>('outerHeight - innerHeight')
  await command(`${session}/window/rect`, { width: screen.width, height: screen.height + bar })
  await until('a window of a phone’s width', () =>
    driver.evaluate(`innerWidth === ${screen.width}`),
  )
  return driver
}

/** Starts an invisible screen under the first free number. */
async function startDisplay() {
  // `-displayfd 1` makes Xvfb choose the number and write it to its standard output, which is why
  // only that stream is piped below.
  const parameters = ['-displayfd', '1', '-screen', '0', '1280x1024x24', '-nolisten', 'tcp']
  const { child, end } = startProgram(['Xvfb', ...parameters], {
    stdio: ['ignore', 'pipe', 'ignore'],
  })
  // The number is written once the display accepts connections, so this also waits for the start.
  // An output of `99` and a line break becomes `:99`.
  const [number] = await once(child.stdout!, 'data')
  return { name: `:${parseInt(number)}`, end }
}

async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  // The port has to be released before the browser's driver can listen on it.
  await once(server.close(), 'close')
  return port
}

/**
 * Keeps the browser away from the user's settings, and allows its tool bar to be as narrow as a
 * phone.
 */
function ownHome() {
  const home = temporaryFolder()
  mkdirSync(join(home, 'gtk-3.0'))
  writeFileSync(join(home, 'gtk-3.0/gtk.css'), 'button { min-width: 0; padding: 0; }')
  return { XDG_CONFIG_HOME: home, XDG_CACHE_HOME: home, XDG_DATA_HOME: home }
}
