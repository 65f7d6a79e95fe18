import { onScopeDispose, ref } from 'vue'
import { config } from '@/config'
import { emitAppEvent } from '@/platform/events'
import { modal, toast } from '@/platform/feedback'
import { fetchFile } from '@/platform/files/fetchFile'
import { openInSystem, packageInstaller, restartApp } from '@/platform/runtime'
import { getStorage, setStorage } from '@/platform/storage'
import type { UpdateAnswer } from './checkUpdate'
import { getH5Url } from '@/request/road/serverAddress'
import { useRootStore } from '@/store'

const failed = '更新失败'

/**
 * The offered version and how to install it: as a full package, or as an update of the running app.
 */
export function useUpdate() {
  const store = useRootStore()
  const updateData = getStorage<UpdateAnswer>('updateData') || {}
  const phase = ref<'idle' | 'updating' | 'fetched'>('idle')
  const progress = ref(0)

  // Abort the download when the dialog closes. Otherwise, it would restart the app later.
  const closing = new AbortController()
  onScopeDispose(() => closing.abort())

  async function fetchPackage(url = '') {
    if (!url.startsWith('https://')) throw new Error(failed)
    const onProgress = (percent: number) => (progress.value = percent)
    return fetchFile({ url, onProgress, signal: closing.signal }).catch(() =>
      Promise.reject(new Error(failed)),
    )
  }

  async function install() {
    const { pkgUrl, wgtUrl } = updateData
    // Check this first, so that nobody waits for a package that cannot be installed here.
    const installer = packageInstaller()
    const file = await fetchPackage(pkgUrl || wgtUrl)
    if (!pkgUrl) phase.value = 'fetched'
    await installer.install(file, { force: Boolean(pkgUrl) })
  }

  async function update() {
    if (phase.value !== 'idle') return
    // The browser takes over, and the learner may come back without having installed anything.
    if (updateData.pkgUrl && store.systemInfo.iosApp) return openInSystem(downloadPage())
    phase.value = 'updating'
    try {
      await install()
    } catch (error) {
      if (closing.signal.aborted) return
      phase.value = 'idle'
      progress.value = 0
      const message = (error as Error | undefined)?.message || failed
      if (updateData.pkgUrl) await modal({ title: '提示', content: message, showCancel: false })
      else toast(failed)
      return
    }
    if (!closing.signal.aborted) restart()
  }

  function restart() {
    if (updateData.pkgUrl) toast('更新成功，重启中')
    store.setUpdate(false)
    // Agreed for this client. Nothing here reads it.
    setStorage('updateClose', 1)
    // The test environment has its own majors.
    if (config.serverUrl === config.testServerUrl) store.setCurMajorId()
    void restartApp()
  }

  function close() {
    closing.abort()
    // Both were agreed for this client. Nothing here reads them.
    setStorage('updateClose', 1)
    setStorage('version', (getStorage<UpdateAnswer>('updateData') || {}).versionCode)
    emitAppEvent('inspectUpdate')
  }

  return { updateData, phase, progress, update, close }
}

const downloadPage = () =>
  `${getH5Url()}/mobile/hybrid/html/download.html?orgDeptId=${getStorage('orgDeptId')}`
