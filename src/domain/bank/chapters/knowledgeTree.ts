/*
 * Builds the chapter tree of one subject and starts or continues practice from its nodes. `ask`
 * fetches a level of the tree for both the top chapters and the children of a node, with the
 * service call and the filter that suit the subject. The nodes themselves hold the unfolded state,
 * so a reload goes through `renewed`, which keeps unfolded nodes as the same objects. A refresh
 * loads the top level first and then walks down the open branches.
 */
import { startAttempt } from '@/domain/answering/startAttempt'
import { memberCall, quiet, silent } from '@/request/school/calls'
import { isGood, type Answer } from '@/request/outcome/failure'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import type { RequestFlags } from '@/request/school/request'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { attemptOpener } from '../attemptOpener'
import type { ListFilter } from '../list/listFilter'
import type { OwnSubject } from '../list/ownSubject'
import { subjectVersionOf } from '../list/subjectVersion'
import { isUnderWay, renewed, toggle, type KnowledgeNode } from './knowledgeNode'

const getKnowList = memberCall<KnowledgeNode[]>('/api-pro/exam/know/getKnowList')
const getZkKnowList = memberCall<KnowledgeNode[]>('/api-pro/exam/know/zk/getKnowList')

export type KnowledgeTree = ReturnType<typeof knowledgeTree>

/** The chapters of a subject, with all questions or only those from real exams. */
export function knowledgeTree(subject: OwnSubject, filter: ListFilter, { isReal = false } = {}) {
  const store = useRootStore()
  const { openAttempt } = attemptOpener(subject)

  function ask(knowledgeId: Id | undefined, flags: RequestFlags) {
    // Real exam lists take only the year from the filter. With the year "2022" and type 1, this
    // gives `{ year: '2022', isReal: 1 }`, without `isOriginal`.
    const narrowed = isReal ? { year: filter.asked.year, isReal: 1 } : filter.asked
    const asked = { subjectId: subject.id, knowledgeId, ...narrowed }
    return store.isZk
      ? getZkKnowList({ subjectVersionId: subjectVersionOf(subject.id), ...asked }, flags)
      : getKnowList(asked, flags)
  }

  // Undefined means a failed request and an empty array means no children. `toggle` stores the
  // result in `knows`, so after a failure the next tap asks again.
  async function childrenOf({ id }: KnowledgeNode, flags = quiet) {
    const answer = await ask(id, flags)
    return isGood(answer) ? (answer.data ?? []) : undefined
  }

  const chapters = loadable(() => (subject.id ? ask(undefined, silent) : nothingToAsk()), {
    initial: [],
    read: ({ data }: Answer & { data?: KnowledgeNode[] | null }): KnowledgeNode[] =>
      renewed(data ?? [], chapters.content),
    about: () => [narrowing()],
  })

  // Works from the top down, because the children must be renewed before their own open nodes are
  // looked up. If a request fails, the old children stay and the walk goes on through them.
  async function renewUnfolded(nodes: KnowledgeNode[]) {
    for (const node of nodes.filter(({ open }) => open)) {
      const children = await childrenOf(node, silent)
      if (children) node.knows = renewed(children, node.knows)
      await renewUnfolded(node.knows ?? [])
    }
  }

  // The id of the node goes out as `paperId`. Real exam questions use a fixed `filterType`, while
  // chapters use the one from the filter.
  const start = ({ id, questionNum }: KnowledgeNode) =>
    startAttempt({
      memberId: store.uid,
      paperId: id,
      subjectId: subject.id,
      questionNum,
      year: filter.asked.year,
      ...(isReal
        ? { paperType: 6, filterType: 2 }
        : { paperType: 1, examType: 1, filterType: filter.filterType }),
    })

  /**
   * What the tree depends on. The edition of a self-study subject may load after the page has
   * opened.
   */
  const narrowing = () =>
    [store.isZk, subject.id, subjectVersionOf(subject.id), filter.year, filter.type].join()

  return {
    isReal,
    narrowing,
    subject,
    chapters,
    // Closes the top level only. Nodes further down keep their `open` flag.
    fold() {
      for (const node of chapters.content) node.open = false
    },
    // The load has to finish first, because the walk starts from the new content. If it yields
    // nothing truthy, the open branches are left alone.
    refresh: async () => (await chapters.load()) && renewUnfolded(chapters.content),
    toggle: (node: KnowledgeNode) => toggle(node, () => childrenOf(node)),
    /**
     * Continues any attempt at real exam questions, but an attempt at a chapter only if it is
     * partly answered.
     */
    newExam: (node: KnowledgeNode) =>
      openAttempt(async () => ({
        examType: isReal ? 'chapterTrue' : 'chapter',
        knowledgeId: node.id,
        answerId: ((isReal || isUnderWay(node)) && node.answerId) || (await start(node)),
        isOriginal: filter.type,
      })),
  }
}
