/**
 * Names and labels the states of an application to study again.
 */
export const restudyStates = { underReview: 1, refused: 2, approved: 3 }

const labels: Record<number, string> = { 1: '审核中', 2: '审核失败', 3: '审核成功' }

/**
 * Null, 0 and unknown codes all give 申请重学.
 */
export const getStatus = (status?: number | null) => labels[status ?? 0] ?? '申请重学'
