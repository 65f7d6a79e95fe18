import { onScopeDispose } from 'vue'
import type { Handout } from '@/domain/course/courseInfo'
import { openDocument } from '@/platform/files/documents'
import { hideLoadingMask, showLoadingMask, toast } from '@/platform/feedback'

/**
 * Opens documents behind a mask that shows their progress. Resolves with true once one is open.
 * Leaving the page cancels it.
 */
export function useDocumentOpener() {
  const leaving = new AbortController()
  const { signal } = leaving
  onScopeDispose(() => leaving.abort())

  return async (file: Handout) => {
    showLoadingMask('加载中')
    try {
      return await openDocument(file, {
        signal,
        onProgress: (percent) => showLoadingMask(`加载中 ${percent}%`),
      })
    } catch {
      if (!signal.aborted) toast('文件打开失败')
      return false
    } finally {
      hideLoadingMask()
    }
  }
}
