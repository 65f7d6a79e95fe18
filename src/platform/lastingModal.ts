import { hideModal, modal, type ModalOptions } from './feedback'

interface Question {
  options: ModalOptions
  answer: (isConfirmed: boolean) => void
}

let unanswered: Question[] = []

async function showNewest() {
  const newest = unanswered.at(-1)
  if (!newest) return
  const isConfirmed = await modal({ ...newest.options, outlastsBack: true })
  unanswered = unanswered.filter((other) => other !== newest)
  newest.answer(isConfirmed)
  void showNewest()
}

function withdraw(question: Question) {
  const isShowing = unanswered.at(-1) === question
  unanswered = unanswered.filter((other) => other !== question)
  if (!isShowing) return
  if (unanswered.length > 0) void showNewest()
  else hideModal()
}

/**
 * A dialog that comes unasked and must get its answer. The back key leaves it standing, and as the
 * screen holds one at a time, it comes back after a newer one. It gets no answer once `signal` ends.
 */
export function lastingModal(options: ModalOptions, signal?: AbortSignal) {
  return new Promise<boolean>((answer) => {
    if (signal?.aborted) return
    const question = { options, answer }
    signal?.addEventListener('abort', () => withdraw(question))
    unanswered.push(question)
    void showNewest()
  })
}
