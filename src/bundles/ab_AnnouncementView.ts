/*
 * Bundles the launcher's announcement prefab with the animation test beside it.
 */
import { defineBundle } from '@/engine';
import AnimTestView from '@/launcher/views/notice/AnimTestView.prefab';
import AnnouncementView from '@/launcher/views/notice/AnnouncementView.prefab';

export default defineBundle({ AnnouncementView, AnimTestView });
