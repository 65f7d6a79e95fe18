/** A gateway refuses a file that is too large by this status alone, before the service sees it. */
export const sizeFault = (status?: number) => (status === 413 ? '文件过大，请缩小后再上传' : '')
